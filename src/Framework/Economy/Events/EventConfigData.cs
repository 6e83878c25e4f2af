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

    public List<GenericPropertyData> properties = [];
    public List<GameElementData> restrictions = [];

    public string GetTableName() => "event_config";

    public string GetId() => id;
}

public sealed class EventPrizeData
{
    public GameElementData prize = new(GameElementType.Item, "", 0);

    /// <summary>The rank or the score that wins it.</summary>
    public int value;
}
