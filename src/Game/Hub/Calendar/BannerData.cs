namespace Game.Hub;

/// <summary>A piece of news on a day of the calendar. What it shows, <see cref="BannerConfig"/> knows.</summary>
/// <param name="Describeindex">Of its words.</param>
/// <param name="TipBgIndex">Of its paper, from 1.</param>
/// <param name="IconNameindex">Of its picture.</param>
public sealed record BannerData(int Describeindex, int TipBgIndex, int IconNameindex);
