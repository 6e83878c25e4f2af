using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;
using Lumora.App;

namespace Lumora.Content;

/// <summary>
/// Moves a character: plays clips one after another, each with its sound, and asks <see cref="SceneAnimData"/> for more when none
/// waits. Clips that the character's controller lacks are read from their files.
/// </summary>
public sealed class QVCharacterAnimation : Component
{
    /// <summary>Plays any clip from its file.</summary>
    public const string BasicController = "Animator/character_base";

    /// <summary>Share of the old clip in which the new one takes over.</summary>
    private const float CrossFadeShare = 0.1f;

    /// <summary>What is still to come: the very list that the caller gave, so that it may grow.</summary>
    private List<QVAnimationData?> m_PlayAnimationList = [];
    private Animator? _animator;
    private RoutineHandle? _routine;

    /// <summary>Counts starts, so that a clip notices when a callback has begun another one.</summary>
    private int _run;

    /// <summary>The first one here or below. People who sleep have one, too.</summary>
    public Animator animator => _animator = Living(_animator) ?? FindAnimator();

    /// <summary>Ask for the next clip when one has ended and none waits.</summary>
    public bool AutoSwitchEnable { get; set; } = true;

    public bool SoundEnable { get; set; } = true;

    /// <summary>Change softly from clip to clip.</summary>
    public bool CrossEnable { get; set; }

    /// <summary>How long such a change takes; without it longer clips end more slowly.</summary>
    public float? CrossSeconds { get; set; }

    public ISceneAnimationData? SceneAnimData
    {
        get;
        set
        {
            field = value;
            foreach (var clip in value?.Clips ?? []) Resources.LoadAll<AnimationClip>(clip.AssetsPath);
        }
    }

    /// <summary>Begun last; none once it has ended by itself.</summary>
    public QVAnimationData? CurrAnimData { get; set; }

    /// <summary>Started last.</summary>
    public AnimationClip? CurPlayingClip { get; set; }

    public event Action<QVAnimationData>? OnPlayAnimation;

    /// <summary>A clip has ended by itself. The next one has already begun.</summary>
    public event Action<QVAnimationData>? OnFinishAnimation;

    private Animator FindAnimator()
    {
        var found = Object.GetInChildren<Animator>(includeInactive: true) ?? Object.Add<Animator>();
        found.Controller ??= Resources.Load<AnimationController>(BasicController)?.Copy();
        return found;
    }

    /// <summary>The character gets a copy of its own, for clips are put into it.</summary>
    public void SetAnimatorController(string path)
    {
        if (Resources.Load<AnimationController>(path) is { } controller) animator.Controller = controller.Copy();
        else Log.Error($"There is no animation controller {path}");
    }

    public void CleanAnimatorController() => animator.Controller = null;

    public void Play(string clipName) => Play(new QVAnimationData(clipName));

    /// <summary>Plays at once; what waited is forgotten.</summary>
    public void Play(QVAnimationData? data) => BeginAlone(data);

    /// <summary>Plays the first at once and the others after it. Each leaves the list when it begins.</summary>
    public void PlayList(List<QVAnimationData?>? list)
    {
        if (list is not { Count: > 0 }) return;
        m_PlayAnimationList = list;
        if (list[0] is not { } first)
        {
            list.Clear();
            return;
        }
        list.RemoveAt(0);
        Begin(first);
    }

    public IEnumerator StartPlay(string clipName) => StartPlay(new QVAnimationData(clipName));

    /// <summary>A routine that plays a clip and ends with it, however it ends: who leaves the stage keeps nobody waiting.</summary>
    public IEnumerator StartPlay(QVAnimationData? data)
    {
        if (BeginAlone(data) is { } clip) yield return clip;
    }

    /// <summary>Nothing follows by itself any more; the clip runs to its end, and the list stays.</summary>
    public void Stop()
    {
        _run++;
        StopRoutine(_routine);
        _routine = null;
    }

    public void SwitchAnimation()
    {
        if (SceneAnimData is not null) Play(SceneAnimData.GetNextAnimData());
    }

    /// <summary>Puts a clip into the character's controller before it is needed.</summary>
    public bool AddOverrideClip(QVAnimationData data) => OverrideAnimatorControllerClip(data, out _);

    /// <inheritdoc cref="AddOverrideClip"/>
    /// <returns>False when there is no such clip at the record's path, or the controller takes none.</returns>
    public bool OverrideAnimatorControllerClip(QVAnimationData data, [NotNullWhen(true)] out AnimationClip? clip)
    {
        clip = null;
        if (data.AssetsPath.Length == 0 || data.AnimName.Length == 0 || animator.Controller is not { IsOverride: true } controller) return false;
        clip = Resources.LoadAll<AnimationClip>(data.AssetsPath).FindLast(c => c.Name == data.AnimName);
        return clip is not null && controller.Override(clip);
    }

    /// <summary>One that the controller has already.</summary>
    public AnimationClip? GetAnimationClip(string clipName)
    {
        var clip = animator.Controller?.FindClip(clipName);
        if (clip is null) Log.Error($"CharacterAnimator doesn't contain :{clipName}");
        return clip;
    }

    /// <summary>Seconds that the record would take now; 0 when the controller lacks its clip.</summary>
    public float GetAnimatinClipLength(QVAnimationData data) => GetAnimationClip(data.AnimName) is { } clip ? LengthOf(clip, data) : 0;

    /// <summary>Of the clip that was started last, in seconds.</summary>
    public float GetCurAnimationClipLength() => CurPlayingClip?.Length ?? 0;

    public void StopSound() => LumoAudio.StopOnTarget(Object);

    private RoutineHandle? BeginAlone(QVAnimationData? data)
    {
        if (data is null || !Object.ActiveInHierarchy) return null;
        m_PlayAnimationList.Clear();
        return Begin(data);
    }

    private RoutineHandle Begin(QVAnimationData data)
    {
        Stop();
        var run = _run;
        var routine = StartRoutine(RoutinePlay(data, run));
        if (run == _run) _routine = routine;
        return routine;
    }

    private IEnumerator RoutinePlay(QVAnimationData data, int run)
    {
        CurrAnimData = data;
        if (FindClip(data) is not var (state, clip))
        {
            Log.Error($"Animation lost : {data.AnimName}");
            yield break;
        }
        CurPlayingClip = clip;
        OnPlayAnimation?.Invoke(data);
        if (run != _run) yield break;
        if (CrossEnable && CrossSeconds is { } seconds) animator.FadeTo(state, seconds, data.normalizedTime);
        else if (CrossEnable) animator.CrossFade(state, CrossFadeShare, data.normalizedTime);
        else animator.Play(state, data.normalizedTime);
        if (SoundEnable)
        {
            LumoAudio.StopOnTarget(Object);
            LumoAudio.PlayOnTarget(Object, data.Audio);
        }
        do
        {
            // An animator that stands still goes on when it has a speed again.
            while (animator.Speed <= 0) yield return null;
            var length = LengthOf(clip, data);
            yield return new WaitSeconds(length);
            if (data.mWrapMode == QVWrapMode.Loop && SoundEnable && length > 0) LumoAudio.PlayOnTarget(Object, data.Audio);
        }
        while (data.mWrapMode is QVWrapMode.Loop or QVWrapMode.ClampForever);
        Finish(data);
    }

    private void Finish(QVAnimationData data)
    {
        CurrAnimData = null;
        if (m_PlayAnimationList.Count > 0) PlayList(m_PlayAnimationList);
        else if (AutoSwitchEnable) SwitchAnimation();
        OnFinishAnimation?.Invoke(data);
    }

    /// <summary>The clip and the state that plays it: one of the controller's own, or the one for clips from files.</summary>
    private (string State, AnimationClip Clip)? FindClip(QVAnimationData data)
    {
        if (animator.Controller is not { } controller) return null;
        if (controller.Find(data.AnimName) is { } own) return (own.Name, own.Clip);
        return OverrideAnimatorControllerClip(data, out var clip) ? (controller.Placeholder!, clip) : null;
    }

    private float LengthOf(AnimationClip clip, QVAnimationData data) =>
        animator.Speed <= 0 ? 0 : Math.Max(0, clip.Length * (1 - data.normalizedTime) / animator.Speed);
}
