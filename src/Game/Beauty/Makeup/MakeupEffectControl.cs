/*
 * Plays a short effect at a person's head for the category just picked. PlayEffect chooses the
 * place: effects for the face are loaded anew as children of the head's bone and replace the one
 * before in their slot, while hair uses one lasting particle system that is moved to the head.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Sparkles beside what is new on a head: over eyes and lips they would hide it just when everybody looks.</summary>
public sealed class MakeupEffectControl : Component
{
    public const string ParticlePath = "particle/particle_lip";

    /// <summary>Plays around whoever has new hair.</summary>
    [Setting] public ParticleSystem _hairParticle = null!;

    /// <summary>Seen from the head's bone.</summary>
    [Setting] public Vector3 _lipOffset = new(0.1f, 0.06f, 0.09f);

    /// <summary>
    /// In the head's own axes, where x above 0 is the left side; the right one mirrors it, 0.14
    /// against -0.14.
    /// </summary>
    [Setting] public Vector3 _leftEyeOffset = new(0.14f, 0.17f, 0.08f);
    [Setting] public Vector3 _rightEyeOffset = new(-0.14f, 0.17f, 0.08f);
    [Setting] public Vector3 _leftBrowOffset = new(0.105f, 0.235f, 0.09f);
    [Setting] public Vector3 _rightBrowOffset = new(-0.105f, 0.235f, 0.09f);
    [Setting] public Vector3 _beardOffset = new(0.105f, 0.02f, 0.08f);
    [Setting] public Vector3 _moustacheOffset = new(0.1f, 0.06f, 0.09f);

    /// <summary>
    /// Turned into a world position at each use, so it follows a tilted head: 0.17 along the bone's
    /// own y axis.
    /// </summary>
    private static readonly Vector3 HairMiddle = new(0, 0.17f, 0);

    /// <summary>
    /// The last effect of each slot, kept so that the next can remove it. Paired places need two,
    /// or the second would destroy the first.
    /// </summary>
    private SceneObject? _particleObj, _temp1;

    /// <summary>
    /// Categories without a case, such as Bouquets, play nothing.
    /// </summary>
    public void PlayEffect(GameMakeupCategory category, LumoRoleEntity role)
    {
        switch (category)
        {
            case GameMakeupCategory.Eyebrow:
                PlayOnTarget(role, ParticlePath, _leftBrowOffset);
                PlayOnTarget2(role, ParticlePath, _rightBrowOffset);
                break;
            case GameMakeupCategory.Eyecolor or GameMakeupCategory.Eyelash:
                PlayOnTarget(role, ParticlePath, _leftEyeOffset);
                PlayOnTarget2(role, ParticlePath, _rightEyeOffset);
                break;
            case GameMakeupCategory.Lipstick: PlayOnTarget(role, ParticlePath, _lipOffset); break;
            case GameMakeupCategory.Beard: PlayOnTarget(role, ParticlePath, _beardOffset); break;
            case GameMakeupCategory.Moustache: PlayOnTarget(role, ParticlePath, _moustacheOffset); break;
            case GameMakeupCategory.Hair or GameMakeupCategory.HairBoy:
                // The particle system is not a child of the head, so it takes the pose once and
                // doesn't follow. Without a head bone it plays where it last stood.
                if (role.Body.GetBone(LumoRoleBoneID.Head) is { } head)
                    (_hairParticle.Transform.Position, _hairParticle.Transform.Rotation) = (head.ToWorld(HairMiddle), head.Rotation);
                _hairParticle.Play();
                break;
        }
    }

    private void PlayOnTarget(LumoRoleEntity role, string path, Vector3 offset) => Play(ref _particleObj, role, path, offset);

    /// <summary>For the second one of two.</summary>
    private void PlayOnTarget2(LumoRoleEntity role, string path, Vector3 offset) => Play(ref _temp1, role, path, offset);

    /// <summary>
    /// Without a head bone it returns before anything is destroyed, so the old effect stays. The
    /// slot is passed by reference because the new object, or null if loading fails, must replace
    /// the old one in the field.
    /// </summary>
    private static void Play(ref SceneObject? effect, LumoRoleEntity role, string path, Vector3 offset)
    {
        if (role.Body.GetBone(LumoRoleBoneID.Head) is not { } head) return;
        // The old effect may already have gone, for instance together with the head it hung on.
        if (Alive(effect)) SceneObject.Destroy(effect);
        effect = LumoLoad.Instantiate(path, head.Object);
        // Added to the template's own position, not put in its place.
        if (effect is not null) effect.Transform.LocalPosition += offset;
    }
}
