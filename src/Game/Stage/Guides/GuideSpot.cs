using Engine;

namespace Game.Stage;

/// <summary>
/// Marks what the guiding hand points at. Scenes put it on the button itself, so that the hand is right in every window and
/// follows when the button moves.
/// </summary>
public sealed class GuideSpot : Component
{
    private static readonly List<GuideSpot> Shown = [];

    [Setting] public FtueSubStep point;

    /// <summary>It swells by itself: a ring would only hide it.</summary>
    [Setting] public bool isLively;

    static GuideSpot() => Host.OnReset(Shown.Clear);

    public override void OnActivated() => Shown.Add(this);

    public override void OnDeactivated() => Shown.Remove(this);

    /// <summary>The first one that the player can see now.</summary>
    public static GuideSpot? Find(FtueSubStep point) => Shown.Find(s => s.point == point);
}
