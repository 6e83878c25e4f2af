/*
 * Draws a starting place and a direction for the emitter's shape, then scales the direction by a
 * drawn speed and fills in the other values. Shapes work in the system's own space; Make converts
 * to the world only for particles that are left behind.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws the beginnings of particles.</summary>
internal static class ParticleBirth
{
    /// <summary>Share of a ring from each particle to the next: however many there are, they never clump.</summary>
    private const float GoldenTurn = 0.381966f;

    /// <summary>
    /// Shared by all ring emitters, as a fraction of a full turn.
    /// </summary>
    private static float _turn;

    public static Particle Make(EmitterSettings emitter, Transform system)
    {
        var (place, way) = emitter.Shape switch
        {
            EmitterShape.Ball => OnBall(emitter),
            EmitterShape.Cone => InCone(emitter),
            EmitterShape.Ring => OnRing(emitter),
            _ => (new Vector3(Side(), Side(), Side()) * emitter.Reach, Vector3.UnitZ),
        };
        var speed = way * emitter.Speed.Draw();
        if (emitter.LeavesBehind) (place, speed) = (system.ToWorld(place), Vector3.TransformNormal(speed, system.World));
        // Drawn once for both fields, so that Age begins at 0.
        var life = emitter.Life.Draw();
        return new Particle
        {
            Position = place,
            Speed = speed,
            Life = life,
            StartLife = life,
            Size = emitter.Size.Draw(),
            Turn = emitter.Turn.Draw(),
            Spin = emitter.Spin.Draw(),
            Color = Chance.One(emitter.Colors),
            Frame = emitter.Frame ?? Chance.Next(1 << 16),
        };
    }

    private static float Side() => Chance.Between(-1, 1);

    private static (Vector3, Vector3) OnBall(EmitterSettings emitter)
    {
        var z = Side();
        var (sin, cos) = MathF.SinCos(Chance.Share() * MathF.Tau);
        var way = new Vector3(cos * MathF.Sqrt(1 - z * z), sin * MathF.Sqrt(1 - z * z), z);
        // The cube root fills the ball evenly: a share of 0.125 gives half the radius, which
        // encloses an eighth of the volume.
        return (way * emitter.Reach * MathF.Cbrt(Chance.Share()), way);
    }

    private static (Vector3, Vector3) OnRing(EmitterSettings emitter)
    {
        _turn = (_turn + GoldenTurn + Chance.Between(-0.04f, 0.04f)) % 1;
        var (sin, cos) = MathF.SinCos(_turn * MathF.Tau);
        var way = new Vector3(cos, sin, 0);
        return (way * emitter.Reach, way);
    }

    private static (Vector3, Vector3) InCone(EmitterSettings emitter)
    {
        var (sin, cos) = MathF.SinCos(Chance.Share() * MathF.Tau);
        // The square root fills the disc evenly: a share of 0.25 gives half the radius.
        var far = MathF.Sqrt(Chance.Share());
        // Particles from the middle go straight along +Z, those from the rim lean by the full
        // angle.
        var open = MathF.Tan(emitter.Angle * Angles.ToRadians) * far;
        return (new Vector3(cos, sin, 0) * far * emitter.Reach.X, Vector3.Normalize(new Vector3(cos * open, sin * open, 1)));
    }
}
