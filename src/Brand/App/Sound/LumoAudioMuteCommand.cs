using Engine;

namespace Lumora.App;

/// <summary>Silences the game while an advert plays.</summary>
public sealed class LumoAudioMuteCommand(bool mute) : Command
{
    public override void Execute() => LumoAudio.Instance.Hush(mute);
}
