using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed class EventConfigModel : ConfigModel<EventConfigData>
{
    public string GetName(string eventId) => "";

    public string GetDescription(string eventId) => "";

    public IReadOnlyList<string> GetLevels(string eventId) => [];

    public IReadOnlyList<string> GetAffinityItems(string eventId) => [];

    public IReadOnlyList<GenericPropertyData> GetProperties(string eventId) => [];

    public IReadOnlyList<GameElementData> GetRestrictions(string eventId) => [];

    public DateTime GetEventEndDate(string eventId) => default;

    public IReadOnlyList<EventPrizeData> GetProgressionPrizes(string eventId) => [];

    public IReadOnlyList<EventPrizeData> GetRankPrizes(string eventId) => [];

    public bool EventExists(string id) => false;
}
