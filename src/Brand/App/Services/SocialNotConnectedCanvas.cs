using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>A panel that says that friends can't be reached now. It fits itself to the screen and goes when it is closed.</summary>
public sealed class SocialNotConnectedCanvas : Component
{
    [Setting] public InterfaceRect mainPanelRectTransform { get; set; } = null!;

    public override void OnFirstFrame()
    {
        var screen = Host.Platform.ScreenSize;
        var margin = screen.Y > screen.X ? new Vector2(0.1f, 0.3f) : new Vector2(0.2f);
        (mainPanelRectTransform.AnchorMin, mainPanelRectTransform.AnchorMax) = (margin, Vector2.One - margin);
        mainPanelRectTransform.SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    public void OnClickClose() => SceneObject.Destroy(Object);
}
