using System.Numerics;

namespace Engine;

/// <summary>How a <see cref="ParticleSystem"/> makes its particles.</summary>
public sealed record EmitterSettings
{
    /// <summary>How long it emits, in seconds.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; init; }

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; init; }

    public int MaxCount { get; init; } = 200;

    public EmitterShape Shape { get; init; }

    /// <summary>Radius of ball and disc, half the ring's width and height, or the box's half size.</summary>
    public Vector3 Reach { get; init; }

    /// <summary>How far a cone opens to each side, in degrees.</summary>
    public float Angle { get; init; } = 25;

    public Between Life { get; init; } = 1;
    public Between Speed { get; init; } = 1;
    public Between Size { get; init; } = 0.1f;

    /// <summary>At birth, in degrees.</summary>
    public Between Turn { get; init; } = (0, 360);

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; init; }

    /// <summary>Added to the speed each second.</summary>
    public Vector3 Gravity { get; init; }

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag { get; init; }

    /// <summary>Each particle takes one of them.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>The picture of the sheet that every particle shows; without one each takes any.</summary>
    public int? Frame { get; init; }

    public Curve SizeOverAge { get; init; } = Curve.One;
    public Curve AlphaOverAge { get; init; } = new((0, 1), (0.7f, 1), (1, 0));

    /// <summary>Particles that were emitted stay where they are when the system moves.</summary>
    public bool LeavesBehind { get; init; }

    /// <summary>Ends particles at colliders and reports them, see <see cref="ParticleSystem.Hit"/>.</summary>
    public bool Collides { get; init; }
}
