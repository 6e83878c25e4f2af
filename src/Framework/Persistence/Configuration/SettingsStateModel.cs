namespace Zelvora.Persistence;

public sealed class SettingsStateModel : StateModel<SettingsStateData>
{
    public bool VibrationOn() => _data.vibration;

    public bool ToogleVibration()
    {
        _data.vibration = !_data.vibration;
        return Save();
    }
}
