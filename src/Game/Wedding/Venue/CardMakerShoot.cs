using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes photographs for the thank-you card: what a camera sees, in the shape of the card's places.</summary>
public sealed class CardMakerShoot : GameView
{
    private const float Widest = 4f / 3;
    private const float MostPixels = 600, MostPixelsWithLittleMemory = 400;

    /// <summary>The main camera when none is given.</summary>
    [Setting] public Camera? m_CameraShot;

    /// <summary>The place has lamps for photographs: they show its colours as they are, without a <see cref="Flash"/>.</summary>
    [Setting] public bool isLit;

    public Camera? CameraShoot => m_CameraShot;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_CameraShot ??= Camera.Main;
    }

    public void SetCamera(Camera camera) => m_CameraShot = camera;

    public Texture TakeShoot(Vector2 size) => GetScreenShotBySize(m_CameraShot!, size, isLit);

    /// <summary>Renders once. The texture belongs to whoever calls.</summary>
    /// <param name="camera">One that draws into the window.</param>
    /// <param name="size">Only its proportions count.</param>
    /// <param name="isLit">Without a <see cref="Flash"/>.</param>
    public static Texture GetScreenShotBySize(Camera camera, Vector2 size, bool isLit = false)
    {
        var screen = new Vector2(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height);
        var (whole, part) = GetPart(screen, size, QVTool.IsLowDevice() ? MostPixelsWithLittleMemory : MostPixels);
        return isLit ? Shoot() : Flash.On(Shoot);

        Texture Shoot() => QVShot.GetScreenShotOfPart(whole, part, camera, isSmooth: true);
    }

    /// <summary>The middle of the screen in these proportions, drawn smaller when it would be too high.</summary>
    /// <param name="screen">In pixels.</param>
    /// <param name="size">Gives the proportions.</param>
    /// <param name="most">The photograph's greatest height.</param>
    /// <returns>The size to draw the whole screen in, and the part of that to keep: left, bottom, width, height.</returns>
    public static (Vector2 Whole, Vector4 Part) GetPart(Vector2 screen, Vector2 size, float most)
    {
        var shape = size.X / size.Y;
        var height = shape > Widest ? screen.Y * Widest / shape : screen.Y;
        var photograph = new Vector2(height * shape, height);
        var scale = Math.Min(1, most / height);
        var corner = (screen - photograph) / 2 * scale;
        var whole = Truncate(screen * scale);
        photograph = Vector2.Min(Truncate(photograph * scale), whole);
        return (whole, new Vector4(Truncate(corner), photograph.X, photograph.Y));
    }

    /// <summary>A hair's breadth below a whole number is that number.</summary>
    private static Vector2 Truncate(Vector2 pixels) => new((int)(pixels.X + 0.001f), (int)(pixels.Y + 0.001f));
}
