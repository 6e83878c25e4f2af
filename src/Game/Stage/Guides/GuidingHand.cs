using Engine;

namespace Game.Stage;

/// <summary>Every hand that guides: who wants to show another one sees by it whether one is there already.</summary>
public sealed class GuidingHand : Component
{
    private static readonly List<GuidingHand> Shown = [];

    static GuidingHand() => Host.OnReset(Shown.Clear);

    public override void OnActivated() => Shown.Add(this);

    public override void OnDeactivated() => Shown.Remove(this);

    /// <summary>Whether the player sees one that <paramref name="own"/> doesn't hold. What a pop-up covers isn't seen.</summary>
    public static bool IsOther(Component? own)
    {
        foreach (var hand in Shown)
            if (hand.Object.Parent != own?.Object && hand.GetInParents<Canvas>() is { Enabled: true }) return true;
        return false;
    }
}
