using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Leads the scene's camera along a clip: the template's first child moves, the second is what the camera looks at. One leads at a time.
/// </summary>
public sealed class GameCameraAniControl : Component
{
    private static GameCameraAniControl? _instance;

    private Transform? m_MoveTrans, m_LookTrans;
    private AnimationPlayer? ani;
    private bool _wasPlaying;

    static GameCameraAniControl() => Host.OnReset(static () => (mainCamera, _instance) = (null, null));

    /// <summary>The camera to lead; its scene sets it.</summary>
    public static Camera? mainCamera
    {
        get => Living(field);
        set
        {
            field = value;
            value?.AtEnd(() => mainCamera = mainCamera == value ? null : mainCamera);
        }
    }

    [Setting] public CameraUpdateMode _mode { get; set; }

    /// <summary>Of the clip, in seconds.</summary>
    public float Length => ani?[null]?.Length ?? 0;

    public bool IsPlaying => ani is { IsPlaying: true };

    /// <summary>Plays a template in the place of the one before.</summary>
    public static GameCameraAniControl CreateCameraAnim(string path, SceneObject? parent)
    {
        ClearCameraAnim();
        _instance = LumoLoad.InstantiateOrCreate<GameCameraAniControl>(path, parent, TransStayOption.Non);
        _instance.Play();
        return _instance;
    }

    /// <summary>The camera stays where it is.</summary>
    public static void ClearCameraAnim()
    {
        if (Alive(_instance)) SceneObject.Destroy(_instance.Object);
        _instance = null;
    }

    public override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    public void Play()
    {
        if (Object.ChildCount < 2 || Get<AnimationPlayer>() is not { } player)
        {
            Log.Error($"{Name} holds no way for a camera");
            return;
        }
        (m_MoveTrans, m_LookTrans, ani) = (Object.Child(0).Transform, Object.Child(1).Transform, player);
        player.Play();
    }

    /// <summary>After everything else has moved, also whatever placed the camera.</summary>
    public override void OnAfterFrame()
    {
        if (_mode == CameraUpdateMode.Normal) Lead();
    }

    public override void OnPhysicsStep()
    {
        if (_mode == CameraUpdateMode.AnimatePhysics) Lead();
    }

    /// <summary>Once more after the end, which the clip reaches in the step that stops it.</summary>
    private void Lead()
    {
        if ((IsPlaying || _wasPlaying) && Alive(mainCamera)) mainCamera.Transform.LookFrom(m_MoveTrans!.Position, m_LookTrans!.Position);
        _wasPlaying = IsPlaying;
    }
}
