using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>Fits a panel to a part of the screen on request. Panels that keep away from a notch by themselves have a <see cref="Lumora.App.SafeAreaFitter"/>.</summary>
public sealed class CanvasBounds : Component
{
    [Setting] public InterfaceRect panel { get; set; } = null!;

    /// <summary>What was applied last.</summary>
    public Vector4 lastSafeArea { get; private set; }

    /// <summary>The whole screen: left, bottom, width and height in pixels.</summary>
    public static Vector4 GetSafeArea() => new(Vector2.Zero, Host.Platform.ScreenSize.X, Host.Platform.ScreenSize.Y);

    public void ApplySafeArea(Vector4 area)
    {
        var (screen, corner) = (Host.Platform.ScreenSize, new Vector2(area.X, area.Y));
        (panel.AnchorMin, panel.AnchorMax) = (corner / screen, (corner + new Vector2(area.Z, area.W)) / screen);
        lastSafeArea = area;
    }

    /// <summary>The share of the width that the panel takes.</summary>
    public float GetLandscapeRatio() => panel.AnchorMax.X - panel.AnchorMin.X;
}
