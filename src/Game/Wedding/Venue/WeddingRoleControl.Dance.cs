using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How moves are danced, each by everybody and by nobody quite like the others.</summary>
public sealed partial class WeddingRoleControl
{
    /// <summary>Seconds by which a move comes later with each metre from the middle: it runs through a row.</summary>
    private const float Ripple = 0.12f;

    /// <summary>Seconds of a beat at the speed at which dances are counted: each pair follows the one before it so much later.</summary>
    private const float Beat = 0.5f;

    /// <summary>Seconds into a move, and for how long.</summary>
    private const float GlanceAfter = 0.7f, AnswerAfter = 0.3f, GlanceSeconds = 1.1f;

    /// <summary>In which somebody who stands comes into a move that is tried.</summary>
    private const float TrySeconds = 0.2f;

    private int _moves;

    /// <summary>Nobody has danced since they stood.</summary>
    private bool _isWaiting;

    /// <summary>Everybody who dances plays a move; <see cref="AnimationLength"/> tells how long it takes.</summary>
    /// <param name="isTried">Not after another one, but from wherever they are. Pairs do that in a cut unless they stand: they would slide to their places.</param>
    public void PlayAnimation(ContestStepData step, bool isTried = false)
    {
        float? softness = _isWaiting || isTried && m_StepType == WeddingStepType.Modern ? TrySeconds : null;
        _isWaiting = false;
        foreach (var person in Everybody) (person.Animation.CrossEnable, person.Animation.CrossSeconds) = (softness is not null, softness);
        _moves++;
        GiveManners(m_StepType == WeddingStepType.Modern);
        Play(Girl, m_GirlPlayList, step.GetGirlAnimationName);
        Play(Boy, m_BoyPlayList, step.GetBoyAnimationName);
        if (m_StepType == WeddingStepType.Modern && Stars is [var one, var other])
        {
            Tweens.Call(GlanceAfter, () => Glance(one, other), this);
            Tweens.Call(GlanceAfter + AnswerAfter, () => Glance(other, one), this);
        }
    }

    private void Play(LumoRoleEntity? leader, List<LumoRoleEntity> friends, Func<string, string> clip)
    {
        if (leader is { Object.ActiveInHierarchy: true })
        {
            var move = FindMove(leader, clip);
            leader.Animation.Play(move);
            if (move is not null) AnimationLength = leader.Animation.animator.GetClipLength(move.AnimName) / Speed;
        }
        if (!m_InShow) return;
        for (var i = 0; i < friends.Count; i++)
        {
            var friend = friends[i];
            var isPair = m_StepType == WeddingStepType.Classical;
            var late = isPair ? (i + 1) * Beat / Speed : Ripple * MathF.Abs(friend.Transform.Position.X - m_MainPalace[0].Transform.Position.X);
            Tweens.Call(late, () => friend.Animation.Play(FindMove(friend, clip)), this);
            // Pairs look at each other anyway.
            if (m_StepType == WeddingStepType.Modern && (i + _moves) % 2 == 0) Tweens.Call(GlanceAfter + late, () => Glance(friend, Stars.FirstOrDefault()), this);
        }
    }

    /// <param name="isFree">Everybody dances alone. Hands that hold each other would come apart.</param>
    private void GiveManners(bool isFree)
    {
        for (var i = 0; i < girlList.Count; i++) Give(girlList[i], isFree ? i : null);
        for (var i = 0; i < boyList.Count; i++) Give(boyList[i], isFree ? i + 2 : null);
        if (Boy is not null) Give(Boy, isFree && Stars.Count == 2 ? 1 : null);

        static void Give(LumoRoleEntity dancer, int? manner) => dancer.Object.GetOrAdd<OwnManner>().Number = manner;
    }

    /// <summary>Who embraces needs less room: a pair that stands aside comes nearer to the others.</summary>
    private QVAnimationData? FindMove(LumoRoleEntity dancer, Func<string, string> clip)
    {
        var aside = dancer.Transform.Position.X - m_MainPalace[0].Transform.Position.X;
        var way = !AreTwoPairs ? "" : aside > ArmLength ? "_left" : aside < -ArmLength ? "_right" : "";
        return AnimationConfigMap.GetQVAnimationData(clip(way)) ?? AnimationConfigMap.GetQVAnimationData(clip(""));
    }

    private static void Glance(LumoRoleEntity dancer, LumoRoleEntity? at)
    {
        if (at is not null) dancer.Object.GetOrAdd<Gaze>().Glance(HeadOf(at), GlanceSeconds);
    }
}
