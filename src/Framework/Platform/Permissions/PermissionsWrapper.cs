using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Asks the device for what the game may do there. Both classes of the device's side work alike.</summary>
public abstract class PermissionsWrapper
{
    private IDeviceObject? _object;

    /// <summary>The names that were asked for, and whether each is granted. Raised between frames.</summary>
    public event Action<IReadOnlyList<string>, IReadOnlyList<bool>>? OnRequestPermissionsResultEvent;

    protected abstract string ClassName { get; }

    public bool CheckSelfPermission(string name) => Ask("checkSelfPermission", name);

    /// <summary>The player has refused once and should hear first why the game asks.</summary>
    public bool ShouldShowRequestPermissionRationale(string name) => Ask("shouldShowRequestPermissionRationale", name);

    /// <summary>The answer comes as <see cref="OnRequestPermissionsResultEvent"/>.</summary>
    public void RequestPermissions(IReadOnlyList<string>? names)
    {
        if (_object is null || names is null) Log.Error("java object is not initiated.");
        else _object.Call("requestPermissions", string.Join(';', names));
    }

    private bool Ask(string method, string name)
    {
        if (_object is not null) return _object.Call<bool>(method, name);
        Log.Error("java object is not initiated.");
        return false;
    }

    /// <summary>One that has its other half on the device; none where the device lacks it.</summary>
    protected static T? Make<T>() where T : PermissionsWrapper, new()
    {
        var wrapper = new T();
        return wrapper.Create() ? wrapper : null;
    }

    private bool Create()
    {
        if (DeviceBridge.Current is not { CurrentActivity: { } activity } device) return Fail("failed to get activity java object.");
        if (device.CreateProxy(ClassName + "Delegate", OnCalled) is not { } answers) return Fail("failed to create delegate java object.");
        _object = device.Create(ClassName, activity, answers);
        return _object is not null || Fail("was not able to initiate java object.");
    }

    private static bool Fail(string message)
    {
        Log.Error(message);
        return false;
    }

    /// <summary>On any thread.</summary>
    private void OnCalled(string method, string message)
    {
        if (method == "onRequestPermissionsResult") MainThread.Post(() => OnRequestPermissionsResult(message));
    }

    /// <param name="message">Names and answers in turn, with semicolons between them.</param>
    private void OnRequestPermissionsResult(string message)
    {
        var pairs = message.Split(';').Chunk(2).Where(static p => p.Length == 2).ToList();
        OnRequestPermissionsResultEvent?.Invoke(
            pairs.ConvertAll(static p => p[0]), pairs.ConvertAll(static p => p[1].Equals("true", StringComparison.OrdinalIgnoreCase)));
    }
}

/// <summary>For the requests of the running game.</summary>
public sealed class AndroidPermissionsWrapper : PermissionsWrapper
{
    internal const string Class = "com.zelvora.androidpermissionswrapper.AndroidPermissionsWrapper";

    private static AndroidPermissionsWrapper? _instance;

    static AndroidPermissionsWrapper() => Host.OnReset(static () => _instance = null);

    /// <summary>None where the device can't be asked; the next call tries again.</summary>
    public static AndroidPermissionsWrapper? Instance => _instance ??= Make<AndroidPermissionsWrapper>();

    protected override string ClassName => Class;
}

/// <summary>For the requests at the launch.</summary>
public sealed class NoPUBLISHINGAndroidPermissionsWrapper : PermissionsWrapper
{
    internal const string Class = "com.zelvora.publishing.core.utils.permissions.AndroidPermissionsWrapper";

    private static NoPUBLISHINGAndroidPermissionsWrapper? _instance;

    static NoPUBLISHINGAndroidPermissionsWrapper() => Host.OnReset(static () => _instance = null);

    /// <inheritdoc cref="AndroidPermissionsWrapper.Instance"/>
    public static NoPUBLISHINGAndroidPermissionsWrapper? Instance => _instance ??= Make<NoPUBLISHINGAndroidPermissionsWrapper>();

    protected override string ClassName => Class;
}
