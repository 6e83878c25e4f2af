using Engine;

namespace Lumora.Content;

/// <summary>Where a body finds its bones and renderers.</summary>
public interface ILumoRoleBodyProvider
{
    Transform? GetBone(string boneName);

    SkinnedRenderer? GetRenderer(string rendererName);

    /// <summary>A renderer has joined the person (true), or is about to leave (false).</summary>
    event Action<SkinnedRenderer, bool>? OnRendererChanged;
}
