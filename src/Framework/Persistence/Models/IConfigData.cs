using Engine;

namespace Zelvora.Persistence;

/// <summary>A record that ships with the game, one row in a table whose name ends in "_config".</summary>
public interface IConfigData
{
    string GetTableName();

    string GetId();

    /// <summary>The record is stored packed.</summary>
    bool IsBlob() => false;

    string ToLogString() => JsonMapper.ToJson(this);

    IConfigData Clone() => (IConfigData)JsonMapper.FromJson(JsonMapper.ToJson(this), GetType())!;
}
