using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Where both shoes touch the ground. The person's own shadow is dark there, which takes no drawing of its own.</summary>
internal sealed class SoleSpots(LumoRoleEntity person)
{
    private readonly (Transform? Foot, string Property)[] _soles =
        [(person.Object.FindBelow("Foot_Left")?.Transform, "_LeftSole"), (person.Object.FindBelow("Foot_Right")?.Transform, "_RightSole")];

    /// <param name="ground">The shadow's material: where each sole is, and which way it points, the shorter the higher it is.</param>
    /// <param name="height">Of the shadow.</param>
    public void Darken(Material ground, float height)
    {
        foreach (var (foot, property) in _soles)
        {
            if (foot is null) continue;
            var ball = foot.ToWorld(SoleShadows.Ball);
            var ahead = Vector3.Transform(Vector3.UnitZ, foot.Rotation);
            var near = Math.Clamp((SoleShadows.Heights.High - ball.Y + height) / (SoleShadows.Heights.High - SoleShadows.Heights.OnFloor), 0, 1);
            var way = new Vector2(ahead.X, ahead.Z) * (near / MathF.Max(new Vector2(ahead.X, ahead.Z).Length(), 0.01f));
            ground.SetVector(property, new Vector4(ball.X, ball.Z, way.X, way.Y));
        }
    }

    public static void Clear(Material ground)
    {
        ground.SetVector("_LeftSole", Vector4.Zero);
        ground.SetVector("_RightSole", Vector4.Zero);
    }
}
