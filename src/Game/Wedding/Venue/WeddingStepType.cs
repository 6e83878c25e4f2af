namespace Game.Wedding;

/// <summary>The style of a dance.</summary>
public enum WeddingStepType
{
    Classical = 0,
    Modern = 1,
}
