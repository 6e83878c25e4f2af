using Engine;

namespace Game.Shell;

/// <summary>Hides whatever is made behind the first picture, as a curtain does between two scenes.</summary>
public sealed class FirstPicture : Component
{
    /// <summary>In each frame, since the one before it ends when it has begun.</summary>
    public override void OnFrame() => Camera.WindowIsHidden = true;

    public override void OnDestroyed() => Camera.WindowIsHidden = false;
}
