namespace Game.Jobs;

/// <summary>A cake shop with what can be chosen there.</summary>
/// <param name="Number">From 1.</param>
/// <param name="Shapes">The first one is what its designer begins with.</param>
/// <param name="Categories">In the order of the designer's tabs.</param>
public sealed record CakeShop(int Number, IReadOnlyList<int> Shapes, params IReadOnlyList<CakeCategory> Categories)
    : WeddingChoice(Number, $"choose/bakery_{Number.Padded(2)}", $"choose/ico_bakery_{Number.Padded(2)}");
