using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Base of tools that have certain points of the face to reach. A finger is broad: what lies right beside the tip is reached, too.</summary>
public abstract class SpaPointButton : SpaDragButton
{
    /// <summary>In layout units.</summary>
    private const float Broad = 20;

    private static readonly Vector2[] Beside = [new(Broad, 0), new(-Broad, 0), new(0, Broad), new(0, -Broad)];

    /// <summary>The point that lies near enough to a place of the face, or -1.</summary>
    protected abstract int FindReached(Vector2 place);

    /// <summary>The point that the tip reaches, or -1.</summary>
    /// <param name="tip">Where it touches the face.</param>
    protected int FindReached(in RayHit tip)
    {
        var found = FindReached(tip.TexturePoint);
        for (var i = 0; found < 0 && i < Beside.Length; i++)
            if (Character.TryHit(Tip + Beside[i] * InterfaceSpace.PixelsPerUnit, out var near)) found = FindReached(near.TexturePoint);
        return found;
    }
}
