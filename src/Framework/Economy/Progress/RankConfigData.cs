using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed class RankConfigData : IConfigData
{
    public string id = "";

    /// <summary>The order of the ranks.</summary>
    public int index;

    public string name = "";

    /// <summary>Who has more experience than this has reached the rank.</summary>
    public int xp;

    public string rankUpTextId = "";
    public List<GameElementData> restrictions = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "rank_config";

    public string GetId() => id;

    public string ToLogString() => $"RankConfigData: Id:{id}, Name: {name}, Xp:{xp}, RankUpTextId:{rankUpTextId}, Index:{index}," +
        $"Restrictions:{restrictions.ArrayString()},Properties:{properties.ArrayString()}";
}
