using Engine;

namespace Zelvora.Persistence;

/// <summary>A record stored whole, as JSON of its public fields, under one name.</summary>
public interface IStateData
{
    string GetStateName();

    string ToLogString() => JsonMapper.ToJson(this);

    /// <summary>An independent copy. This one goes through JSON; give a large record that is read often its own.</summary>
    IStateData Clone() => (IStateData)JsonMapper.FromJson(JsonMapper.ToJson(this), GetType())!;
}
