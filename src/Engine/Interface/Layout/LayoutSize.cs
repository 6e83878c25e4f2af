using System.Numerics;

namespace Engine;

/// <summary>Tells the layout above what size its object wants, or to leave it alone.</summary>
public sealed class LayoutSize : Component, ISized
{
    [Setting] public Vector2 PreferredSize { get; set; }

    [Setting] public bool IsIgnored { get; set; }
}
