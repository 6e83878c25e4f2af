using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>Shows who hesitates what a view knows as its next step: the way to a wish, and then on.</summary>
public sealed class NextStepGuide : IdleGuide
{
    public Func<SceneObject?> Next { get; set; } = static () => null;

    /// <summary>Comes before it: what to drag.</summary>
    public Func<IDragGoal?> NextThing { get; set; } = static () => null;

    protected override SceneObject? Target => Next();

    protected override IDragGoal? Thing => NextThing();

    /// <summary>Lists cut off what hangs over their edge.</summary>
    protected override SceneObject LayerOf(SceneObject target) => Object;
}
