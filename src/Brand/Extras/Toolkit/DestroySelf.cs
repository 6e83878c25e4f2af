using Engine;

namespace Lumora.App;

/// <summary>For controls and clips that end their own object.</summary>
public sealed class DestroySelf : Component
{
    public void KillPopup() => SceneObject.Destroy(Object);
}
