using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>A competition for some time.</summary>
public sealed class EventConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public string description = "";

    /// <summary>What its score counts.</summary>
    public string objectiveId = "";

    public DateTime startTime;
    public DateTime endTime;

    /// <summary>Where it is played.</summary>
    public List<string> levels = [];

    public List<string> affinityItems = [];

    /// <summary>By the rank at its end.</summary>
    public List<EventPrizeData> rankPrizes = [];

    /// <summary>By the score reached.</summary>
    public List<EventPrizeData> progressionPrizes = [];

    /// <summary>The banner first, then the picture of the prize.</summary>
    public List<AssetData> assets = [];

    public List<GenericPropertyData> properties = [];
    public List<GameElementData> restrictions = [];

    public string GetTableName() => "event_config";

    public string GetId() => id;

    public string ToLogString() => $"EventConfigData: Id: {id}, Name: {name}, Description: {description}, ObjectiveId: {objectiveId}, " +
        $"StartTime: {startTime:s}, EndTime: {endTime:s}, \n\t\t\tLevels: {levels.ArrayString()}, AffinityItems: {affinityItems.ArrayString()}, " +
        $"Rank Prizes: {rankPrizes.ArrayString()}, Progression Prizes: {progressionPrizes.ArrayString()}, Assets: {assets.ArrayString()}, " +
        $"Properties:{properties.ArrayString()}";
}

public sealed class EventPrizeData
{
    public GameElementData prize = new(GameElementType.Item, "", 0);

    /// <summary>The rank or the score that wins it.</summary>
    public int value;

    public EventPrizeData Clone() => new() { prize = prize.Clone(), value = value };

    public override string ToString() => $"[EventPrizeData: ItemId={prize}, Value={value}]";
}
