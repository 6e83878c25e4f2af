using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Where somebody's dress ends: only one that hides the shoes is lifted to show them. A short one stays down while they are tried.</summary>
internal sealed class Hem : Component
{
    /// <summary>Above the floor, in metres.</summary>
    private const float ShoeTop = 0.08f;

    /// <summary>In degrees: no more than legs and steps need.</summary>
    private const float MostSwing = 10;

    private const string Trying = "du_shoes";

    /// <summary>She lifts her gown, shows the shoes, and holds it until something puts it down.</summary>
    private static readonly QVAnimationData Lifting = AnimationConfig.Get("player01@du_shoes_gown");

    /// <summary>The same with the gown lifted already.</summary>
    private static readonly QVAnimationData Holding = new(Lifting.AnimName, normalizedTime: 0.19f, assetsPath: Lifting.AssetsPath);

    private Transform[] _skirt = [];

    public static bool HidesShoes(LumoRoleEntity person) =>
        person.Dress.GetDressItemsByCategory("dress").Exists(static d => d.ItemRenderers.Exists(static r => r.Mesh?.Bounds.Min.Y < ShoeTop));

    /// <summary>How somebody shows new shoes below a gown that hides them.</summary>
    public static QVAnimationData Lifted(LumoRoleEntity person) =>
        person.Animation.CurPlayingClip?.Name is { } last && (last == Lifting.AnimName || last == AnimationConfig.DU_JOIN01_PLAYER01.AnimName) ? Holding : Lifting;

    /// <summary>For as long as the person shows new shoes.</summary>
    public static void KeepDown(LumoRoleEntity person)
    {
        var hem = person.Object.GetOrAdd<Hem>();
        hem._skirt = [.. new[] { "Skirt_Front", "Skirt_Back", "Skirt_Left", "Skirt_Right" }.Select(person.Object.FindBelow).OfType<SceneObject>().Select(static b => b.Transform)];
        hem.Enabled = true;
    }

    public override void OnAfterFrame()
    {
        if (Get<LumoRoleEntity>()?.Animation.CurPlayingClip?.Name != Trying)
        {
            Enabled = false;
            return;
        }
        foreach (var bone in _skirt)
        {
            var degrees = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(bone.LocalRotation.W))));
            if (degrees > MostSwing) bone.LocalRotation = Quaternion.Slerp(Quaternion.Identity, bone.LocalRotation, MostSwing / degrees);
        }
    }
}
