namespace Zelvora.Contexts;

/// <summary>Mutes or unmutes everything, for a game without a sound switch of its own; bind it to <see cref="PauseGameMusicSignal"/>.</summary>
public sealed class PauseGameMusicCommand(SoundManager soundManager, bool mute) : GameCommand
{
    public override void Execute()
    {
        Tell("PauseGameMusicCommand executed!");
        Tell($"PauseGameMusicCommand - Attempting to {(mute ? "mute" : "unmute")} game sounds");
        if (mute) soundManager.MuteAllLayers();
        else soundManager.UnMuteAllLayers(true);
    }
}
