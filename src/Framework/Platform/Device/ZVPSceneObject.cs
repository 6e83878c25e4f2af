using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Marks the object that the device sends its messages to. It is made at the first use and outlives all scenes.</summary>
public sealed class ZVPSceneObject : Component
{
    public const string ObjectName = "ZVPluginsSceneObject";

    private static ZVPSceneObject? _current;

    static ZVPSceneObject() => Host.OnReset(static () => _current = null);

    public event Action? GainedFocus;
    public event Action? LostFocus;
    public event Action? Paused;
    public event Action? Resumed;

    /// <summary>None before the first use.</summary>
    public static ZVPSceneObject? Current => Living(_current);

    public static ZVPSceneObject Instance
    {
        get
        {
            if (Current is { } existing) return existing;
            var o = new SceneObject(ObjectName);
            o.KeepAcrossScenes();
            return _current = o.Add<ZVPSceneObject>();
        }
    }

    public override void OnAppFocus(bool focused)
    {
        Log.Debug($"ZVPSceneObject: focus {focused}");
        (focused ? GainedFocus : LostFocus)?.Invoke();
    }

    public override void OnAppPause(bool paused)
    {
        Log.Debug($"ZVPSceneObject: pause {paused}");
        (paused ? Paused : Resumed)?.Invoke();
    }
}
