using System.Numerics;

namespace Engine;

/// <summary>Draws the beginnings of particles.</summary>
internal static class ParticleBirth
{
    public static Particle Make(EmitterSettings emitter, Random random, Transform system)
    {
        var (place, way) = emitter.Shape switch
        {
            EmitterShape.Ball => OnBall(emitter, random),
            EmitterShape.Cone => InCone(emitter, random),
            _ => (new Vector3(Side(random), Side(random), Side(random)) * emitter.Reach, Vector3.UnitZ),
        };
        var speed = way * emitter.Speed.Draw(random);
        if (emitter.LeavesBehind) (place, speed) = (system.ToWorld(place), Vector3.TransformNormal(speed, system.World));
        var life = emitter.Life.Draw(random);
        return new Particle
        {
            Position = place,
            Speed = speed,
            Life = life,
            StartLife = life,
            Size = emitter.Size.Draw(random),
            Turn = emitter.Turn.Draw(random),
            Spin = emitter.Spin.Draw(random),
            Color = emitter.Colors[random.Next(emitter.Colors.Length)],
            Frame = random.Next(1 << 16),
        };
    }

    private static float Side(Random random) => random.NextSingle() * 2 - 1;

    private static (Vector3, Vector3) OnBall(EmitterSettings emitter, Random random)
    {
        var z = Side(random);
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        var way = new Vector3(cos * MathF.Sqrt(1 - z * z), sin * MathF.Sqrt(1 - z * z), z);
        return (way * emitter.Reach * MathF.Cbrt(random.NextSingle()), way);
    }

    private static (Vector3, Vector3) InCone(EmitterSettings emitter, Random random)
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        var far = MathF.Sqrt(random.NextSingle());
        var open = MathF.Tan(emitter.Angle * Angles.ToRadians) * far;
        return (new Vector3(cos, sin, 0) * far * emitter.Reach.X, Vector3.Normalize(new Vector3(cos * open, sin * open, 1)));
    }
}
