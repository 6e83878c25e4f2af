using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The small dark spots right below both shoes, without which a person seems to hover. They fade as a foot is lifted.</summary>
public static class SoleShadows
{
    /// <summary>From the ankle to the middle of the sole, and how far a sole's shadow reaches, in metres.</summary>
    private static readonly Vector3 ToToes = new(0, 0, 0.06f), Size = new(0.3f, 1, 0.5f);

    /// <summary>Of an ankle: where it is on the floor, and where its foot throws no shadow any more, in metres.</summary>
    private static readonly (float OnFloor, float High) Ankle = (0.075f, 0.18f);

    private static readonly string[] Feet = ["Foot_Left", "Foot_Right"];

    /// <param name="person">Whose they are.</param>
    /// <param name="place">Owns them; the floor is at its height.</param>
    public static List<LumoRoleShadow> Add(LumoRoleEntity person, SceneObject place)
    {
        List<LumoRoleShadow> shadows = [];
        foreach (var foot in Feet)
        {
            if (person.Object.FindBelow(foot) is not { } bone || LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, place, TransStayOption.Local) is not { } shadow) continue;
            (shadow.FollowTarget, shadow.TurnsWithTarget, shadow.FollowOffset) = (bone.Transform, true, ToToes);
            (shadow.ShadowSize, shadow.ShadowStrength, shadow.Fading) = (Size, 0.5f, Ankle);
            shadow.ShadowMaterial?.SetFloat(LumoRoleShadow.TouchProperty, 0);
            shadows.Add(shadow);
        }
        return shadows;
    }
}
