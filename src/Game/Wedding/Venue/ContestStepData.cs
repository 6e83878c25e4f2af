using Game.Jobs;

namespace Game.Wedding;

/// <summary>A move of a dance: its picture, and how bride and groom move in it.</summary>
public sealed class ContestStepData
{
    /// <summary>Classical moves are shown in another order than their pictures and clips are numbered.</summary>
    private static readonly int[] classical_IndexArray = [7, 8, 3, 4, 9, 12, 1, 2, 5, 10, 11, 6];

    public WeddingStepType type;

    /// <summary>From 1 to 12.</summary>
    public int index;

    private int ArtNumber => type == WeddingStepType.Classical ? classical_IndexArray[index - 1] : index;

    public string TexturePath => $"dancestep/{type.GetName()}_{ArtNumber.Padded(2)}";

    /// <param name="way">Of a pair that dances towards "_left" or "_right"; not every move has such clips.</param>
    public string GetGirlAnimationName(string way = "") => ClipOf("player01", way);

    /// <inheritdoc cref="GetGirlAnimationName"/>
    public string GetBoyAnimationName(string way = "") => ClipOf("player02", way);

    /// <summary>By its place in the list, not by its art.</summary>
    public string GetItemID() => $"{type.GetName()}_{index.Padded(3)}";

    private string ClipOf(string player, string way) => type switch
    {
        WeddingStepType.Classical => $"dance_c_{ArtNumber.Padded(2)}{way}_{player}",
        WeddingStepType.Modern => $"dance_s_{ArtNumber.Padded(2)}{way}_{player}",
        _ => "",
    };
}
