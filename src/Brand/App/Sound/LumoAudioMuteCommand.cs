using Engine;

namespace Lumora.App;

/// <summary>Silences the game while an advert plays. Afterwards the player's own switch counts again.</summary>
public sealed class LumoAudioMuteCommand(bool mute) : Command
{
    public override void Execute()
    {
        LumoAudio.MuteAll(mute);
        if (!mute) LumoAudio.ResumeLayerSound();
    }
}
