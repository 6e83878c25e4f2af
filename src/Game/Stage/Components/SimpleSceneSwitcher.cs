/*
 * Fills a drop-down with the start module's scenes, less the excluded ones, and enters the one
 * that is picked.
 */
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>For trying things out: a list of scenes to jump to.</summary>
public sealed class SimpleSceneSwitcher : Component
{
    private List<LumoSceneID> _availableSceneIds = [];

    /// <summary>None for the first one below this object.</summary>
    [Setting] public DropDown? _dropdown { get; set; }

    [Setting] public LumoSceneID[] _excludedSceneIds { get; set; } = [LumoSceneID.CoverPage, LumoSceneID.Map];

    public override void OnFirstFrame() => InitSceneList();

    public void InitSceneList()
    {
        _dropdown ??= GetInChildren<DropDown>();
        if (_dropdown is null) return;
        _availableSceneIds = [.. LumoMainController.Instance.StartModule.SceneIds.Except(_excludedSceneIds)];
        if (_availableSceneIds.Count == 0) return;
        _dropdown.SetOptions(_availableSceneIds.Select(static id => id.ToString()).Prepend(nameof(LumoSceneID.None)));
        _dropdown.Changed -= Enter;
        // Removed first, so that calling InitSceneList again doesn't make one choice enter its
        // scene twice.
        _dropdown.Changed += Enter;
    }

    private void Enter(int index)
    {
        // None stands before the scenes, so option 1 is _availableSceneIds[0] and option 0 goes
        // nowhere.
        if (index > 0) LumoMainController.EnterScene(_availableSceneIds[index - 1]);
    }
}
