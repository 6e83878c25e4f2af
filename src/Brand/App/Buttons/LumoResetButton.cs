using Engine;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>
/// For those who build the game: forgets everything that the player has done. Players never see it, it hides itself. After the click
/// nothing can be touched until the program is started again.
/// </summary>
public class LumoResetButton : LumoUINormalButton
{
    private Text? nameText;

    protected virtual bool IsGodModeEnabled => LumoDebugSettingsData.Instance.IsGodModeEnabled;

    protected override void OnRegister()
    {
        base.OnRegister();
        nameText = GetInChildren<Text>(includeInactive: true);
        if (!IsGodModeEnabled) Object.SetActive(false);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (!IsGodModeEnabled) return;
        Preferences.DeleteAll();
        Preferences.Save();
        // It knows everything, and would write it back at the latest when the program ends.
        (LumoRoot.GetInstance<IGameDB>() as GameDB)?.StopSaving();
        Delete(Host.Settings.CacheFolder);
        Delete(Path.Combine(Host.Settings.DataFolder, "DB"));
        if (nameText is not null) nameText.Content = "Restart";
        EventSystem.Enabled = false;
    }

    private static void Delete(string folder)
    {
        try
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{folder} can't be deleted: {e.Message}");
        }
    }
}
