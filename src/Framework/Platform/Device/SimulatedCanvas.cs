using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>
/// What the simulated device shows over the game. However it goes, with a press, its scene or the whole game, the game hears of it exactly once.
/// </summary>
public class SimulatedCanvas : Component
{
    private string? _closed;

    [Setting] public Button? close;

    /// <summary>What the game hears with the end.</summary>
    protected virtual string Outcome => "";

    internal void Begin(string? shown, string closed)
    {
        _closed = closed;
        if (shown is not null) DeviceMessages.Send(ZVPSceneObject.ObjectName, shown);
    }

    public void Close() => SceneObject.Destroy(Object);

    public override void OnFirstFrame()
    {
        if (close is not null) close.Clicked += Close;
    }

    /// <summary>Whoever waits for the answer may be destroyed before this.</summary>
    public override void OnAppQuit() => Answer();

    public override void OnDestroyed() => Answer();

    private void Answer()
    {
        if (_closed is not { } message) return;
        _closed = null;
        DeviceMessages.Send(ZVPSceneObject.ObjectName, message, Outcome);
    }
}
