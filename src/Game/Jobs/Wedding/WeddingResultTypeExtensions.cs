namespace Game.Jobs;

/// <summary>How a rating is shown.</summary>
public static class WeddingResultTypeExtensions
{
    /// <summary>The two lowest ones look the same: nobody has done badly.</summary>
    public static string IconPath(this WeddingResultType result) =>
        result == WeddingResultType.Okey ? "rating_good" : "rating_" + result.ToString().ToLowerInvariant();

    /// <summary>Of the string table.</summary>
    public static string TextKey(this WeddingResultType result) =>
        result == WeddingResultType.Okey ? "txt_result_okay" : "txt_result_" + result.ToString().ToLowerInvariant();
}
