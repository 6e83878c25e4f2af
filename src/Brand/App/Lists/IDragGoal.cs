using System.Numerics;

namespace Lumora.App;

/// <summary>
/// Something to drag that knows where it wants to go: the tutorial's hand shows the way, the tests' child takes it there. Both points
/// are pixels of the screen.
/// </summary>
public interface IDragGoal
{
    /// <summary>Where to take hold of it.</summary>
    Vector2 Grip { get; }

    /// <summary>
    /// Where to bring it; none while it wants to go nowhere. It may be asked again on the way: a tool with several places to reach
    /// names the next one when one is done.
    /// </summary>
    Vector2? Goal { get; }

    /// <summary>It works on its way and where it is held: whoever brings it lets go only when it wants to go nowhere any more.</summary>
    bool WorksInHand { get; }

    /// <summary>Such a thing works while it is held still there; others are rubbed to and fro.</summary>
    bool IsHeldStill => false;

    /// <summary>Such a thing has done its work at a place as soon as it touches it: there is nothing to hold or rub.</summary>
    bool WorksAtTouch => false;
}
