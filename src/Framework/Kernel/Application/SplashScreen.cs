using System.Collections;
using System.Numerics;
using Engine;

namespace Zelvora.Kernel;

/// <param name="sprite">The picture.</param>
/// <param name="delay">Seconds of game time for which it stays.</param>
public sealed record SplashScreenSegment(Sprite sprite, float delay);

/// <summary>How one picture turns into the next.</summary>
/// <param name="effect">
/// Draws the picture before ("_tex1") and the new one ("mainTexture") while "_now" goes from "_startTime" to "_endTime": see the shader
/// "Crossfade". Without it, pictures change at once.
/// </param>
/// <param name="duration">In seconds.</param>
public sealed record Transition(Material? effect = null, float duration = 2);

/// <summary>
/// Shows pictures as long as its tasks run. It waits for the first task, and is <see cref="Done"/> when none is left. The sprite renderer
/// on its object shows them; give it its place in front of a camera below the same parent, or let it make one.
/// </summary>
public sealed class SplashScreen : TaskQueue
{
    private Camera _camera = null!;
    private SpriteRenderer _renderer = null!;
    private CaptureCamera _captureCamera = null!;
    private ShaderProcessor? _processor;
    private int _splashIndex;
    private float _switchTime;
    private int _loggerModule;
    private bool _hadTasks;

    /// <summary>Fits the camera to the height of each picture.</summary>
    [Setting] public bool autoFit = true;

    [Setting] public SplashScreenSegment[] segments = [];

    /// <summary>After the last picture the first one comes again; otherwise the last one stays.</summary>
    [Setting] public bool cyclic;

    [Setting] public Transition transition = new();

    public event Action? Done;

    public bool TasksPending => Count > 0;

    /// <summary>It goes with its scene, so it doesn't offer itself as everybody's <see cref="RoutineFactory.Instance"/>.</summary>
    public override void OnCreated() => _loggerModule = CoreLogger.RegisterModule("SplashScreen");

    public override void OnFirstFrame()
    {
        _renderer = Object.GetOrAdd<SpriteRenderer>();
        _camera = FindCamera();
        (_camera.IsOrthographic, _camera.Transform.Position) = (true, Vector3.UnitZ);
        _captureCamera = new CaptureCamera(_camera);
        AtEnd(_captureCamera.Dispose);
        if (transition.effect is not null) AddProcessor(transition.effect.Copy());
        // No task may be over before it was noticed.
        Active = _hadTasks;
        base.OnFirstFrame();
    }

    public override void OnFrame()
    {
        if (!_hadTasks && TasksPending) _hadTasks = Active = true;
        if (_switchTime > 0) _processor?.material?.SetFloat("_now", (float)Time.Now - _switchTime);
    }

    public override void ManualStart()
    {
        StartRoutine(ShowSplashScreen());
        base.ManualStart();
    }

    /// <summary>Shows a picture, and tells for how long; 0 when it shows already.</summary>
    public float SetSprite(SplashScreenSegment segment)
    {
        if (_renderer.Sprite == segment.sprite) return 0;
        Debug("setting new sprite");
        _renderer.Sprite = segment.sprite;
        if (autoFit) AutoFit();
        return _processor is null ? segment.delay : MathF.Max(segment.delay, transition.duration);
    }

    public void AutoFit()
    {
        if ((_renderer.Size ?? _renderer.Sprite?.NativeSize) is { } size) _camera.OrthographicSize = size.Y * Transform.WorldScale.Y / 2;
    }

    public IEnumerator ShowSplashScreen()
    {
        _renderer.Sprite = null;
        var numTasks = Count;
        Debug($"starting with {segments.Length} sprites and {numTasks} tasks...");
        var shown = 0;
        while (!_hadTasks || TasksPending)
        {
            if (segments.Length == 0)
            {
                yield return EndOfFrame.Wait;
                continue;
            }
            KeepLastPicture();
            yield return null;
            yield return new WaitSeconds(SetSprite(segments[_splashIndex]));
            shown++;
            _splashIndex = cyclic ? (_splashIndex + 1) % segments.Length : Math.Min(_splashIndex + 1, segments.Length - 1);
        }
        Debug(segments.Length == 0
            ? $"finished with 0 sprites and {numTasks} tasks"
            : $"done showing {shown} sprites out of {segments.Length}, with {numTasks} tasks");
        Done?.Invoke();
    }

    /// <summary>For the transition, which begins now; the first picture has none.</summary>
    private void KeepLastPicture()
    {
        if (_processor is null || _renderer.Sprite is null) return;
        _captureCamera.Capture();
        // Another one after the window's size has changed.
        _processor.material!.SetTexture("_tex1", _captureCamera.Texture);
        _switchTime = (float)Time.Now;
    }

    private void AddProcessor(Material material)
    {
        material.SetTexture("_tex1", _captureCamera.Texture);
        material.SetFloat("_startTime", 0);
        material.SetFloat("_endTime", transition.duration);
        material.SetFloat("_now", transition.duration);
        _processor = _camera.Object.AddMissingComponent<ShaderProcessor>();
        _processor.material = material;
    }

    /// <summary>Whoever copies a camera copies its whole object, so one that has this splash below it is replaced.</summary>
    private Camera FindCamera()
    {
        var found = (Object.Parent ?? Object).GetInChildren<Camera>();
        if (found is not null && !found.Transform.SelectSubtree().Contains(Transform)) return found;
        var own = ComponentUtils.CreateComponentObject<Camera>(dontDestroy: false, "Splash_Camera");
        if (found is null) return own;
        (own.Background, own.Depth, own.Layers, found.Enabled) = (found.Background, found.Depth, found.Layers, false);
        return own;
    }

    private void Debug(string message) => CoreLogger.LogDebug(_loggerModule, message);
}
