/*
 * Names the ratings; their lower-case names form icon and text keys.
 */
namespace Game.Jobs;

public enum WeddingResultType
{
    Okey = 0,
    Good = 1,
    Great = 2,
    Excellent = 3,
    Amazing = 4,
}
