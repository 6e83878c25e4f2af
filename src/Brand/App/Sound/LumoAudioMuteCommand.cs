using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Silences the game while an advert plays.</summary>
public sealed class LumoAudioMuteCommand(bool mute) : GameCommand
{
    public override void Execute() => LumoAudio.Instance.Hush(mute);
}
