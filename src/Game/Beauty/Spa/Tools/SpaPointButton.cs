using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Base of tools that have certain points of the face to reach. A finger is broad: what lies right beside the tip is reached, too.</summary>
public abstract class SpaPointButton : SpaDragButton
{
    /// <summary>In metres, to each side.</summary>
    private const float Broad = 0.008f;

    private static readonly Vector2[] Beside = [Vector2.Zero, new(Broad, 0), new(-Broad, 0), new(0, Broad), new(0, -Broad)];

    /// <summary>The point that lies near enough to a place of the face, or -1.</summary>
    protected abstract int FindReached(Vector2 place);

    /// <summary>The point that the tip reaches, or -1.</summary>
    /// <param name="tip">Where it touches the face.</param>
    protected int FindReached(in RayHit tip)
    {
        foreach (var way in Beside)
            if (FindReached(tip.TexturePoint + way * tip.TextureSpread) is >= 0 and var found) return found;
        return -1;
    }
}
