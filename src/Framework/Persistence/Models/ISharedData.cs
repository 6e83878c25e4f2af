using Engine;

namespace Zelvora.Persistence;

/// <summary>A record stored as one row among others of its kind, in a table whose name ends in "_state".</summary>
public interface ISharedData
{
    string GetTableName();

    string GetId();

    string ToLogString() => JsonMapper.ToJson(this);

    ISharedData Clone() => (ISharedData)JsonMapper.FromJson(JsonMapper.ToJson(this), GetType())!;
}
