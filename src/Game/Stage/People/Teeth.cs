using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Full lips hang before the teeth: those come down as far, or a laugh would be dark.</summary>
internal static class Teeth
{
    /// <summary>In centimetres: all men's lips, which cover more of the teeth when they bow their heads, and women's.</summary>
    private const float His = 0.13f, Hers = 0.06f;

    /// <summary>What the full lips of some forms of a man's face add.</summary>
    private static readonly (int Form, float Lower)[] FullLips = [(7, 0.26f), (9, 0.20f)];

    /// <summary>A woman's smaller mouth opens further above.</summary>
    private const float HerShare = 0.2f;

    /// <summary>Metres from the head's joint up to that of a closed jaw.</summary>
    private const float JawHeight = 0.045f;

    /// <summary>How wide the mouth is open now: from afar its shader can't see it.</summary>
    public static void Part(LumoRoleDress dress, Transform jaw) =>
        dress.GetRenderer("Mouth")?.Material?.SetFloat("_Parted", Math.Max(0, 100 * (JawHeight - jaw.LocalPosition.Y)));

    public static void Fit(LumoRoleDress dress)
    {
        var person = dress.Owner;
        if (person.Body.GetRenderer(LumoRoleRendererID.Head) is not { } head || dress.GetRenderer("Mouth")?.Material is not { } mouth) return;
        var lower = 0f;
        foreach (var lips in FullLips) lower += lips.Lower * head.GetShape(lips.Form) / 100;
        mouth.SetFloat("_Lower", person.RoleHolder.id == nameof(GameRoleID.Boy) ? His + lower : Hers + HerShare * lower);
    }
}
