using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The small dark spots right below both shoes, without which a person seems to hover. They fade as a foot is lifted, not while it stands on its toes.</summary>
public static class SoleShadows
{
    /// <summary>From the ankle to the ball of the foot, in metres.</summary>
    internal static readonly Vector3 Ball = new(0, -0.06f, 0.06f);

    private static readonly Vector3 Size = new(0.3f, 1, 0.5f);

    /// <summary>Of that ball: where it is on the floor, and where its foot throws no shadow any more, in metres.</summary>
    internal static readonly (float OnFloor, float High) Heights = (0.03f, 0.135f);

    private static readonly string[] Feet = ["Foot_Left", "Foot_Right"];

    /// <param name="person">Whose they are.</param>
    /// <param name="place">Owns them; the floor is at its height.</param>
    public static List<LumoRoleShadow> Add(LumoRoleEntity person, SceneObject place)
    {
        List<LumoRoleShadow> shadows = [];
        if (person.Shadow is { } whole) whole.Soles = null;
        foreach (var foot in Feet)
        {
            if (person.Object.FindBelow(foot) is not { } bone || LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, place, TransStayOption.Local) is not { } shadow) continue;
            (shadow.FollowTarget, shadow.TurnsWithTarget, shadow.FollowPoint) = (bone.Transform, true, Ball);
            (shadow.ShadowSize, shadow.ShadowStrength, shadow.Fading) = (Size, 0.5f, Heights);
            shadow.ShadowMaterial?.SetFloat(LumoRoleShadow.TouchProperty, 0);
            shadows.Add(shadow);
        }
        return shadows;
    }
}
