using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Beauty;

/// <summary>
/// Closing eyes draw the skin below them up and out. What is painted there stays as it was: it slides over that skin, and whoever touches it or marks
/// it has to know how far.
/// </summary>
internal sealed class StillPaint
{
    /// <summary>The face's middle on its texture; the person's left eye is beyond it.</summary>
    private const float Middle = 0.458f;

    private const int Steps = 12;

    private readonly Texture _ways;
    private readonly Eyelids? _lids;

    /// <param name="ways">How far paint slides upwards on each place of closed skin.</param>
    /// <param name="skin">Shows it so.</param>
    /// <param name="lids">Of the same head.</param>
    public StillPaint(Texture ways, Material skin, Eyelids? lids)
    {
        (_ways, _lids) = (ways, lids);
        Complexion.KeepStill(skin, ways);
    }

    /// <summary>The place of the face's picture that is seen on a place of the skin.</summary>
    public Vector2 SeenOn(Vector2 skin) => skin + Way(skin);

    /// <summary>The other way round.</summary>
    public Vector2 SkinBelow(Vector2 painted)
    {
        var skin = painted;
        for (var i = 0; i < Steps; i++) skin = painted - Way(skin);
        return skin;
    }

    private Vector2 Way(Vector2 point)
    {
        if (_lids is null || (point.X > Middle ? _lids.Shut.X : _lids.Shut.Y) < 0.5f) return Vector2.Zero;
        var at = Vector2.Clamp(point * _ways.Size - new Vector2(0.5f), Vector2.Zero, _ways.Size - new Vector2(1.01f));
        var (column, row) = ((int)at.X, (int)at.Y);
        var (right, up) = (Math.Min(column + 1, _ways.Width - 1), Math.Min(row + 1, _ways.Height - 1));
        var lower = float.Lerp(Share(column, row), Share(right, row), at.X - column);
        return new Vector2(0, Complexion.FarthestSlide * float.Lerp(lower, float.Lerp(Share(column, up), Share(right, up), at.X - column), at.Y - row));
    }

    private float Share(int column, int row) => _ways.Pixels[(row * _ways.Width + column) * 4] / 255f;
}
