namespace Game.Jobs;

/// <summary>A history has grown.</summary>
public sealed record GameHistroyData(string name, int start, int end);
