using Engine;
using Game.Stage;

namespace Game.Beauty;

/// <summary>Shows who hesitates at a <see cref="BeautyPanel{TCategory}"/> the way to a wish, and then on.</summary>
public sealed class BeautyGuide : IdleGuide
{
    /// <summary>The panel's next step.</summary>
    public Func<SceneObject?> Next { get; set; } = static () => null;

    protected override SceneObject? Target => Next();

    /// <summary>Lists cut off what hangs over their edge.</summary>
    protected override SceneObject LayerOf(SceneObject target) => Object;
}
