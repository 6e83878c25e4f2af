using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Powder tickles somebody's nose, and a pink cloud flies: belongs to a clip, and comes whenever that plays.</summary>
internal sealed class MakeupSneeze : Component
{
    public const string Clip = "face_sneeze", CloudPath = "particle/particle_powder";

    /// <summary>Of the clip, in seconds: the brush goes, the nose bursts.</summary>
    private const float BrushEnd = 0.5f, Burst = 1.27f;

    private const float BrushLength = 0.204f, BrushSize = 1.3f;

    private static readonly Vector3 Nose = new(0, 0.105f, 0.15f);

    /// <summary>So far before the nose that no puff sticks in the face.</summary>
    private static readonly Vector3 CloudStart = Nose + new Vector3(0, 0.02f, 0.06f);

    /// <summary>The brush comes from below.</summary>
    private static readonly Quaternion Turn = Quaternion.CreateFromYawPitchRoll(0, -1, -0.5f);

    private LumoRoleEntity _person = null!;
    private SceneObject? _brush;
    private RoutineHandle? _sneezing;

    public override void OnCreated()
    {
        _person = Get<LumoRoleEntity>()!;
        _person.Animation.OnPlayAnimation += OnPlay;
    }

    public override void OnDestroyed() => _person.Animation.OnPlayAnimation -= OnPlay;

    private void OnPlay(QVAnimationData clip)
    {
        StopRoutine(_sneezing);
        TakeBrushAway();
        if (clip.AnimName == Clip) _sneezing = StartRoutine(Sneeze());
    }

    private void TakeBrushAway()
    {
        if (Alive(_brush)) SceneObject.Destroy(_brush);
        _brush = null;
    }

    private IEnumerator Sneeze()
    {
        if (_person.Body.GetBone(LumoRoleBoneID.Head) is not { } head) yield break;
        _brush = LumoLoad.Instantiate("rooms/props/brush", head.Object)!;
        LumoAudio.PlaySound(GameAudioId.makeup_brush);
        (_brush.Transform.LocalRotation, _brush.Transform.LocalScale) = (Turn, new Vector3(BrushSize));
        for (var time = 0f; time < BrushEnd; time += Time.Delta)
        {
            // Two dabs.
            var away = BrushLength * BrushSize + 0.04f * MathF.Abs(MathF.Cos(time / BrushEnd * MathF.Tau));
            _brush.Transform.LocalPosition = Nose - Vector3.Transform(Vector3.UnitY, Turn) * away;
            yield return null;
        }
        TakeBrushAway();
        LumoAudio.PlaySound(_person.RoleHolder.id == nameof(GameRoleID.Boy) ? GameAudioId.sneeze_boy : GameAudioId.sneeze_girl);
        yield return new WaitSeconds(Burst - BrushEnd);
        LumoLoad.Instantiate(CloudPath, head.Object)!.Transform.LocalPosition = CloudStart;
    }
}
