using System.Collections;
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

    private readonly List<QVAnimationData?> _queue = [];
    private Animator _animator = null!;
    private RoutineHandle? _routine;

    /// <summary>Counts starts, so that a clip notices when a callback has begun another one.</summary>
    private int _run;

    public Animator animator => _animator;

    /// <summary>Ask for the next clip when one has ended and none waits.</summary>
    public bool AutoSwitchEnable { get; set; } = true;

    public bool SoundEnable { get; set; } = true;

    /// <summary>Change softly from clip to clip.</summary>
    public bool CrossEnable { get; set; }

    public ISceneAnimationData? SceneAnimData { get; set; }

    /// <summary>Begun last; none once it has ended by itself.</summary>
    public QVAnimationData? CurrAnimData { get; private set; }

    /// <summary>Started last.</summary>
    public AnimationClip? CurPlayingClip { get; private set; }

    public event Action<QVAnimationData>? OnPlayAnimation;

    /// <summary>A clip has ended by itself. The next one has already begun.</summary>
    public event Action<QVAnimationData>? OnFinishAnimation;

    public override void OnCreated()
    {
        _animator = Object.GetOrAdd<Animator>();
        if (_animator.Controller is null) SetAnimatorController(BasicController);
    }

    /// <summary>The character gets a copy of its own, for clips are put into it.</summary>
    public void SetAnimatorController(string path)
    {
        if (Resources.Load<AnimationController>(path) is { } controller) _animator.Controller = controller.Copy();
        else Log.Error($"There is no animation controller {path}");
    }

    public void CleanAnimatorController() => _animator.Controller = null;

    public void Play(string clipName) => Play(new QVAnimationData(clipName));

    /// <summary>Plays at once; what waited is forgotten.</summary>
    public void Play(QVAnimationData? data) => BeginAlone(data);

    /// <summary>Plays the first at once and the others after it.</summary>
    public void PlayList(IReadOnlyList<QVAnimationData?> list)
    {
        if (list.Count == 0) return;
        _queue.Clear();
        if (list[0] is not { } first) return;
        _queue.AddRange(list.Skip(1));
        Begin(first);
    }

    /// <summary>A routine that plays a clip and ends with it, however it ends: who leaves the stage keeps nobody waiting.</summary>
    public IEnumerator StartPlay(QVAnimationData? data)
    {
        if (BeginAlone(data) is { } clip) yield return clip;
    }

    /// <summary>Nothing follows any more; the clip itself runs to its end.</summary>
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
    public bool AddOverrideClip(QVAnimationData data)
    {
        if (data.AssetsPath.Length == 0 || _animator.Controller is not { IsOverride: true } controller) return false;
        if (Resources.LoadAll<AnimationClip>(data.AssetsPath).FindLast(c => c.Name == data.AnimName) is not { } clip) return false;
        return controller.Override(clip);
    }

    private RoutineHandle? BeginAlone(QVAnimationData? data)
    {
        if (data is null || !Object.ActiveInHierarchy) return null;
        _queue.Clear();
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
        if (CrossEnable) _animator.CrossFade(state, CrossFadeShare, data.normalizedTime);
        else _animator.Play(state, data.normalizedTime);
        if (SoundEnable)
        {
            LumoAudio.StopOnTarget(Object);
            LumoAudio.PlayOnTarget(Object, data.Audio);
        }
        do
        {
            // An animator that stands still goes on when it has a speed again.
            while (_animator.Speed <= 0) yield return null;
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
        if (_queue.Count > 0) PlayList([.. _queue]);
        else if (AutoSwitchEnable) SwitchAnimation();
        OnFinishAnimation?.Invoke(data);
    }

    /// <summary>The clip and the state that plays it: one of the controller's own, or the one for clips from files.</summary>
    private (string State, AnimationClip Clip)? FindClip(QVAnimationData data)
    {
        if (_animator.Controller is not { } controller) return null;
        if (controller.Find(data.AnimName) is { } own) return (own.Name, own.Clip);
        return AddOverrideClip(data) ? (controller.Placeholder!, controller.Find(controller.Placeholder!)!.Clip) : null;
    }

    private float LengthOf(AnimationClip clip, QVAnimationData data) =>
        _animator.Speed <= 0 ? 0 : Math.Max(0, clip.Length * (1 - data.normalizedTime) / _animator.Speed);
}
