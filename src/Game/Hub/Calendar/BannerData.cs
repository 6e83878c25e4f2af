namespace Game.Hub;

/// <summary>A piece of news on a day of the calendar.</summary>
/// <param name="Describe">The string table's key.</param>
/// <param name="Background">1 to 3.</param>
/// <param name="Icon">A sprite.</param>
public sealed record BannerData(string Describe, int Background, string Icon);
