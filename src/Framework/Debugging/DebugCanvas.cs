using Engine;
using Zelvora.Contexts;

namespace Zelvora.Debugging;

/// <summary>The root of the developers' tools, above every scene. A game may put an heir in its place that fills the empty operations.</summary>
public class DebugCanvas : MainView
{
    [Setting] public SceneObject debugPanel = null!;
    [Setting] public TextInput playerIdInput = null!;

    /// <summary>The panel's views have joined their context by then.</summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        debugPanel.SetActive(false);
    }

    public void ToggleDebugPanel() => debugPanel.SetActive(!debugPanel.ActiveSelf);

    public void SelectPlayerId()
    {
        playerIdInput.Value = playerIdInput.Value.Trim();
        Log.Info($"Debug - set player ID to {playerIdInput.Value}");
    }

    public virtual void RefreshData() { }

    public virtual void Connect() { }

    public virtual void ChangeLevel(int delta) { }

    public virtual void ChangeXp(int delta) { }

    public virtual void GiveEnergy(int delta) { }

    public virtual void UseEnergy(int delta) { }
}
