using Zelvora.Persistence;

namespace Lumora.App;

public sealed class LumoGlobalRecordModel : StateModel<LumoGlobalRecordData>
{
    public int GameDuration
    {
        get => _data.mGameDuration;
        set
        {
            _data.mGameDuration = value;
            Save();
        }
    }

    public int SessionNumber
    {
        get => _data.mSessionNumber;
        set
        {
            _data.mSessionNumber = value;
            Save();
        }
    }
}
