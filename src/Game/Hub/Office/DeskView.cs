using System.Numerics;
using Engine;

namespace Game.Hub;

/// <summary>A view of the office as seen from above: where on the way round the desk it lies, and how it looks past the middle.</summary>
/// <param name="Angle">Round the room's middle, 0 before the desk.</param>
/// <param name="Distance">From the middle.</param>
/// <param name="Height">Of the eye.</param>
/// <param name="Aside">By which angle it looks past the middle.</param>
/// <param name="Rise">How much it looks down for each metre.</param>
/// <param name="Lens">From the lower to the upper edge, in degrees.</param>
public sealed record DeskView(float Angle, float Distance, float Height, float Aside, float Rise, float Lens)
{
    public static DeskView Of(SceneObject camera)
    {
        var (eye, back) = (camera.Transform.Position, Vector3.Transform(Vector3.UnitZ, camera.Transform.Rotation));
        var angle = MathF.Atan2(eye.X, eye.Z);
        var aside = MathF.IEEERemainder(MathF.Atan2(back.X, back.Z) - angle, MathF.Tau);
        return new DeskView(angle, new Vector2(eye.X, eye.Z).Length(), eye.Y, aside, back.Y / new Vector2(back.X, back.Z).Length(), camera.Get<VirtualCamera>()!.FieldOfView);
    }

    public static DeskView Between(DeskView a, DeskView b, float share) => new(
        float.Lerp(a.Angle, b.Angle, share), float.Lerp(a.Distance, b.Distance, share), float.Lerp(a.Height, b.Height, share),
        float.Lerp(a.Aside, b.Aside, share), float.Lerp(a.Rise, b.Rise, share), float.Lerp(a.Lens, b.Lens, share));

    public Vector3 Eye => new(MathF.Sin(Angle) * Distance, Height, MathF.Cos(Angle) * Distance);

    public Vector3 Target => Eye - new Vector3(MathF.Sin(Angle + Aside), Rise, MathF.Cos(Angle + Aside));
}
