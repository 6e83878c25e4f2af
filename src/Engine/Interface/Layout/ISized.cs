using System.Numerics;

namespace Engine;

/// <summary>Something that knows how large it wants to be, in layout units.</summary>
public interface ISized
{
    Vector2 PreferredSize { get; }
}
