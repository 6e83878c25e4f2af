using Engine;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The place to report an amount that is about to be added; nothing is reported yet.</summary>
public sealed class CurrencyIncreasingCommand : Command
{
    [Inject] public GameElementData amount { get; set; } = null!;
    [Inject] public AnalyticsService analytics { get; set; } = null!;

    public override void Execute() { }
}

/// <summary>The place to report an amount that is about to be taken; nothing is reported yet.</summary>
public sealed class CurrencyDecreasingCommand : Command
{
    [Inject] public GameElementData amount { get; set; } = null!;
    [Inject] public AnalyticsService analytics { get; set; } = null!;

    public override void Execute() { }
}
