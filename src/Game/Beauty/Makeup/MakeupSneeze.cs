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

    /// <summary>Of the clip, in seconds: the brush has gone, the nose bursts.</summary>
    private const float BrushEnd = 1, Burst = 1.77f;

    /// <summary>How long the brush comes, and how long it goes.</summary>
    private const float Arrival = 0.18f;

    private const float BrushSize = 1.3f;

    /// <summary>To and fro at the nose, and how far to each side, in metres.</summary>
    private const int Tickles = 4;

    private const float Reach = 0.009f;

    private static readonly Vector3 Nose = new(0, 0.105f, 0.15f);

    /// <summary>So far before the nose that no puff sticks in the face.</summary>
    private static readonly Vector3 CloudStart = Nose + new Vector3(0, 0.02f, 0.06f);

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
        var (tool, away) = (MakeupTool.Powder, MakeupTool.Powder.Away(isRight: true));
        _brush = LumoLoad.Instantiate("rooms/props/" + tool.Model, head.Object)!;
        LumoAudio.PlaySound(tool.Sound);
        _brush.Transform.LocalRotation = tool.Turn(isRight: true);
        // The brush is what they look at, not the nose.
        _person.Object.GetOrAdd<Gaze>().Glance(head.ToWorld(Nose + new Vector3(-0.05f, -0.04f, 0.06f)), BrushEnd - Arrival);
        for (var time = 0f; time < BrushEnd; time += Time.Delta)
        {
            var near = Easing.Of(Ease.OutCubic, Math.Clamp(MathF.Min(time, BrushEnd - time) / Arrival, 0, 1));
            var tickle = Reach * MathF.Sin(time / BrushEnd * MathF.Tau * Tickles);
            _brush.Transform.LocalScale = new Vector3(BrushSize * near);
            _brush.Transform.LocalPosition = Nose + new Vector3(tickle - Reach / 2, 0.004f, 0) + away * (tool.Length * BrushSize * near + 0.05f * (1 - near));
            yield return null;
        }
        TakeBrushAway();
        LumoAudio.PlaySound(_person.RoleHolder.id == nameof(GameRoleID.Boy) ? GameAudioId.sneeze_boy : GameAudioId.sneeze_girl);
        yield return new WaitSeconds(Burst - BrushEnd);
        LumoLoad.Instantiate(CloudPath, head.Object)!.Transform.LocalPosition = CloudStart;
    }
}
