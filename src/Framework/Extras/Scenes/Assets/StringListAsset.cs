using Engine;

namespace Zelvora.Scenes;

/// <summary>Names of resources or bundles that a scene wants loaded ahead.</summary>
public sealed class StringListAsset : Resource
{
    public string[] strings = [];
}
