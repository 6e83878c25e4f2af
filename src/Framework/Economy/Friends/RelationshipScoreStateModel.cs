using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The friends' best scores, level by level.</summary>
public sealed class RelationshipScoreStateModel : SharedStateModel<RelationshipScoreStateData>
{
    /// <summary>A copy; none for a level that nobody has asked about.</summary>
    public List<ScoreData>? GetScores(string levelConfigId) => GetSharedStateItem(levelConfigId)?.scores;

    public string GetTableName() => "relationship_score_state";
}

public sealed class RelationshipScoreStateData : ISharedData
{
    /// <summary>The level's.</summary>
    public string id = "";

    public List<ScoreData> scores = [];

    public string GetTableName() => "relationship_score_state";

    public string GetId() => id;

    public string ToLogString() => $"[RelationshipScoreStateData: id={id}, scores={scores.ArrayString()}]";
}
