using Engine;
using Zelvora.Contexts;

namespace Zelvora.Debugging;

/// <summary>Opens and closes the panel; a game that has a canvas of its own, "Debug/GameDebugCanvas", comes first.</summary>
public sealed class DebugButton : GameView
{
    private SceneObject? _gameDebugView;

    [Setting] public SceneObject debugPanel = null!;

    public enum DebugState
    {
        DebugPanelClosed = 0,
        ShowingGameSpecificDebug = 1,
        ShowingSdkDebug = 2,
    }

    /// <summary>Read from what is shown.</summary>
    public DebugState State => debugPanel.ActiveSelf ? DebugState.ShowingSdkDebug
        : Living(_gameDebugView) is { ActiveSelf: true } ? DebugState.ShowingGameSpecificDebug : DebugState.DebugPanelClosed;

    protected override void OnRegister()
    {
        base.OnRegister();
        if (Get<Button>() is { } button) button.Clicked += ToggleOnClick;
        if (Resources.TryLoad<SceneObject>("Debug/GameDebugCanvas") is not { } template) return;
        _gameDebugView = SceneObject.Instantiate(template).KeepAcrossScenes();
        _gameDebugView.SetActive(false);
        Log.Info($"{Tag}: Loaded game debug canvas...");
    }

    /// <summary>Nothing, the game's canvas, the panel, nothing.</summary>
    public void ToggleOnClick()
    {
        var state = State;
        if (Alive(_gameDebugView))
        {
            debugPanel.SetActive(_gameDebugView.ActiveSelf);
            _gameDebugView.SetActive(state == DebugState.DebugPanelClosed);
        }
        else debugPanel.SetActive(state == DebugState.DebugPanelClosed);
    }
}
