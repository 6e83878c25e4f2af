namespace Zelvora.Persistence;

public sealed class SettingsStateModel : StateModel<SettingsStateData>
{
    public bool SoundOn() => _data.sound;

    public bool MusicOn() => _data.music;

    public bool VibrationOn() => _data.vibration;

    public string? Language() => _data.language;

    public bool ToggleSound()
    {
        _data.sound = !_data.sound;
        return Save();
    }

    public bool ToggleMusic()
    {
        _data.music = !_data.music;
        return Save();
    }

    public bool ToogleVibration()
    {
        _data.vibration = !_data.vibration;
        return Save();
    }

    public bool SetLanguage(string newLang)
    {
        _data.language = newLang;
        return Save();
    }
}
