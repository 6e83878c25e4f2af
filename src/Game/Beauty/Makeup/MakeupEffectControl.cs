using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Sparkles to both sides of what is new on a head: over eyes and lips they would hide it just when everybody looks.</summary>
public sealed class MakeupEffectControl : Component
{
    public const string ParticlePath = "particle/particle_lip";

    private SceneObject? _left, _right;

    public void PlayEffect(GameMakeupCategory category, LumoRoleEntity role)
    {
        if (role.Body.GetBone(LumoRoleBoneID.Head) is not { } head) return;
        var place = Beside(category);
        Play(ref _left, head, place);
        Play(ref _right, head, place with { X = -place.X });
    }

    /// <summary>On the person's left, seen from the head's bone.</summary>
    private static Vector3 Beside(GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Eyebrow => new(0.105f, 0.235f, 0.09f),
        GameMakeupCategory.Eyecolor or GameMakeupCategory.Eyelash => new(0.125f, 0.17f, 0.08f),
        GameMakeupCategory.Lipstick or GameMakeupCategory.Moustache => new(0.1f, 0.06f, 0.09f),
        GameMakeupCategory.Beard => new(0.105f, 0.02f, 0.08f),
        _ => new(0.15f, 0.23f, 0.1f),
    };

    private static void Play(ref SceneObject? effect, Transform head, Vector3 place)
    {
        if (Alive(effect)) SceneObject.Destroy(effect);
        effect = LumoLoad.Instantiate(ParticlePath, head.Object);
        if (effect is not null) effect.Transform.LocalPosition += place;
    }
}
