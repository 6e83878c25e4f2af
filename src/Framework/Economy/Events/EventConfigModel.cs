using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The events that were planned. What it hands out is for reading; an event that doesn't exist has nothing of all this.</summary>
public sealed class EventConfigModel : ConfigModel<EventConfigData>
{
    private static readonly EventConfigData Nothing = new();

    public string GetName(string eventId) => Row(eventId).name;

    public string GetDescription(string eventId) => Row(eventId).description;

    public IReadOnlyList<string> GetLevels(string eventId) => Row(eventId).levels;

    public IReadOnlyList<string> GetAffinityItems(string eventId) => Row(eventId).affinityItems;

    public IReadOnlyList<AssetData> GetAssets(string eventId) => Row(eventId).assets;

    public IReadOnlyList<GenericPropertyData> GetProperties(string eventId) => Row(eventId).properties;

    public IReadOnlyList<GameElementData> GetRestrictions(string eventId) => Row(eventId).restrictions;

    public DateTime GetEventEndDate(string eventId) => Row(eventId).endTime;

    /// <summary>The one for the most points first.</summary>
    public IReadOnlyList<EventPrizeData> GetProgressionPrizes(string eventId) =>
        [.. Row(eventId).progressionPrizes.OrderByDescending(static prize => prize.value)];

    /// <summary>The winner's first.</summary>
    public IReadOnlyList<EventPrizeData> GetRankPrizes(string eventId) => [.. Row(eventId).rankPrizes.OrderBy(static prize => prize.value)];

    public bool EventExists(string id) => Find(id) is not null;

    private EventConfigData Row(string id) => Find(id) ?? Nothing;
}
