namespace Zelvora.Persistence;

/// <summary>The player's own settings; see <see cref="KeptSettings"/>. Each change answers what <see cref="StateModel{T}.Save"/> does.</summary>
public sealed class SettingsStateModel : StateModel<SettingsStateData>
{
    /// <summary>As the record was before it was read anew.</summary>
    private (bool Sound, bool Music, string? Language) _before;

    public bool SoundOn() => KeptSettings.Sound is { } kept ? kept.Get() : _data.sound;

    public bool MusicOn() => KeptSettings.Music is { } kept ? kept.Get() : _data.music;

    public bool VibrationOn() => _data.vibration;

    /// <summary>None until one was chosen.</summary>
    public string? Language() => KeptSettings.Language is { } kept ? kept.Get() : _data.language;

    public bool ShowingAds() => false;

    public bool ToggleSound()
    {
        _data.sound = !SoundOn();
        KeptSettings.Sound?.Set(_data.sound);
        return Save();
    }

    public bool ToggleMusic()
    {
        _data.music = !MusicOn();
        KeptSettings.Music?.Set(_data.music);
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
        KeptSettings.Language?.Set(newLang);
        return Save();
    }

    protected override void Fill(SettingsStateData stored)
    {
        _before = (_data.sound, _data.music, _data.language);
        base.Fill(stored);
    }

    /// <summary>What the player has changed on another machine holds here, too. The rest may have been changed here, past the record.</summary>
    protected override void PerformAfterSync()
    {
        if (_data.sound != _before.Sound) KeptSettings.Sound?.Set(_data.sound);
        if (_data.music != _before.Music) KeptSettings.Music?.Set(_data.music);
        if (_data.language is { } language && language != _before.Language) KeptSettings.Language?.Set(language);
    }

    /// <summary>The record follows what was changed past it.</summary>
    public override bool Save()
    {
        (_data.sound, _data.music, _data.language) = (SoundOn(), MusicOn(), Language());
        return base.Save();
    }
}
