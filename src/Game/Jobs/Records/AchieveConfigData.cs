namespace Game.Jobs;

/// <summary>The achievements of one key, each with the count that earns it, the lowest first.</summary>
public sealed record AchieveConfigData(IReadOnlyList<string> names, IReadOnlyList<int> parameters);
