namespace Game.Stage;

/// <summary>What an item's button stands for.</summary>
public sealed record GameItemTag(int index, string key);
