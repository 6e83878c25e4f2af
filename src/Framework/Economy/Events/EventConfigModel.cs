using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The events that were planned. What it hands out is for reading; an event that doesn't exist has nothing of all this.</summary>
public sealed class EventConfigModel : ConfigModel<EventConfigData>
{
    public string GetName(string eventId) => Read(eventId).name;

    public string GetDescription(string eventId) => Read(eventId).description;

    public IReadOnlyList<string> GetLevels(string eventId) => Read(eventId).levels;

    public IReadOnlyList<string> GetAffinityItems(string eventId) => Read(eventId).affinityItems;

    public IReadOnlyList<AssetData> GetAssets(string eventId) => Read(eventId).assets;

    public IReadOnlyList<GenericPropertyData> GetProperties(string eventId) => Read(eventId).properties;

    public IReadOnlyList<GameElementData> GetRestrictions(string eventId) => Read(eventId).restrictions;

    public DateTime GetEventEndDate(string eventId) => Read(eventId).endTime;

    /// <summary>The one for the most points first.</summary>
    public IReadOnlyList<EventPrizeData> GetProgressionPrizes(string eventId) =>
        [.. Read(eventId).progressionPrizes.OrderByDescending(static prize => prize.value)];

    /// <summary>The winner's first.</summary>
    public IReadOnlyList<EventPrizeData> GetRankPrizes(string eventId) => [.. Read(eventId).rankPrizes.OrderBy(static prize => prize.value)];

    public bool EventExists(string id) => Find(id) is not null;
}
