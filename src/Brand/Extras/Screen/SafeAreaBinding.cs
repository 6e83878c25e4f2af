using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The part of the screen where no notch and no round corner hides anything.</summary>
public static class SafeAreaBinding
{
    /// <summary>Left, bottom, width and height in pixels.</summary>
    public static Vector4 SafeArea
    {
        get
        {
            var (screen, hidden) = (Host.Platform.ScreenSize, Host.Platform.HiddenEdges);
            return new Vector4(hidden.X, hidden.Y, screen.X - hidden.X - hidden.Z, screen.Y - hidden.Y - hidden.W);
        }
    }

    /// <summary>Whether there is anything to keep away from.</summary>
    public static bool IsSafeAreaInserts => Host.Platform.HiddenEdges != Vector4.Zero;

    /// <summary>Its lower left and upper right corner as shares of a whole canvas, which is smaller than a very wide window.</summary>
    internal static (Vector2 Min, Vector2 Max) OfCanvas
    {
        get
        {
            var (safe, canvas) = (SafeArea, InterfaceSpace.Viewport);
            var (corner, size) = (new Vector2(canvas.X, canvas.Y), new Vector2(canvas.Width, canvas.Height));
            var min = new Vector2(safe.X, safe.Y);
            return (Share(min), Share(min + new Vector2(safe.Z, safe.W)));
            Vector2 Share(Vector2 pixel) => Vector2.Clamp((pixel - corner) / size, Vector2.Zero, Vector2.One);
        }
    }
}
