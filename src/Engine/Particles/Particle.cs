using System.Numerics;

namespace Engine;

/// <summary>One speck. Place and speed are in the system's own space, unless it leaves its particles behind in the world.</summary>
public record struct Particle
{
    public Vector3 Position;
    public Vector3 Speed;

    /// <summary>Seconds left; at 0 or below it is gone.</summary>
    public float Life;
    public float StartLife;

    /// <summary>From edge to edge.</summary>
    public float Size;

    /// <summary>In degrees.</summary>
    public float Turn;
    public float Spin;
    public Color Color;

    /// <summary>Which picture of the texture's sheet.</summary>
    public int Frame;

    public readonly float Age => StartLife <= 0 ? 1 : 1 - Math.Clamp(Life / StartLife, 0, 1);
}
