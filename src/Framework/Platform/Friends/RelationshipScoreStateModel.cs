/*
 * Pairs a shared state model with its record, which is keyed by the level's id; both give the same
 * table name, so a rename has to touch both.
 */
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The friends' best scores, level by level.</summary>
public sealed class RelationshipScoreStateModel : SharedStateModel<RelationshipScoreStateData>
{
    public string GetTableName() => "relationship_score_state";
}

public sealed class RelationshipScoreStateData : ISharedData
{
    /// <summary>The level's.</summary>
    public string id = "";

    public string GetTableName() => "relationship_score_state";

    public string GetId() => id;
}
