using System.Numerics;

namespace Engine;

/// <summary>
/// Where the interface stands. Layouts are 768 units high and, following the window, 1024 to 1664 wide; a window of another
/// shape gets bars. In the world the interface lies around the origin, 10 units high, facing +Z.
/// </summary>
public static class InterfaceSpace
{
    public const float Height = 768, MinWidth = 1024, MaxWidth = 1664;

    /// <summary>World units for one layout unit.</summary>
    public const float Scale = 10 / Height;

    private static Vector2 _screen;
    private static PixelRect _viewport;
    private static Vector2 _size;

    /// <summary>The part of the window that the game fills.</summary>
    public static PixelRect Viewport
    {
        get
        {
            Update();
            return _viewport;
        }
    }

    /// <summary>The layout's size for this window.</summary>
    public static Vector2 Size
    {
        get
        {
            Update();
            return _size;
        }
    }

    public static float PixelsPerUnit => Viewport.Height / Height;

    /// <summary>From the interface's world to the clip space of the whole window, for row vectors.</summary>
    public static Matrix4x4 View
    {
        get
        {
            var pixels = PixelsPerUnit / Scale * 2;
            var view = Matrix4x4.CreateScale(pixels / _screen.X, pixels / _screen.Y, -0.001f);
            view.M43 = 0.5f;
            return view;
        }
    }

    public static Vector3 ToWorld(Vector2 screen) => new((screen - Centre) * (Scale / PixelsPerUnit), 0);

    public static Vector2 ToScreen(Vector3 world) => new Vector2(world.X, world.Y) * (PixelsPerUnit / Scale) + Centre;

    private static Vector2 Centre => new Vector2(Viewport.X, Viewport.Y) + new Vector2(Viewport.Width, Viewport.Height) / 2;

    private static void Update()
    {
        var screen = Vector2.Max(Host.Platform.ScreenSize, Vector2.One);
        if (screen == _screen) return;
        _screen = screen;
        _size = new Vector2(Math.Clamp(Height * screen.X / screen.Y, MinWidth, MaxWidth), Height);
        var scale = Math.Min(screen.X / _size.X, screen.Y / _size.Y);
        var (width, height) = ((int)MathF.Round(_size.X * scale), (int)MathF.Round(_size.Y * scale));
        _viewport = new PixelRect(((int)screen.X - width) / 2, ((int)screen.Y - height) / 2, width, height);
    }
}
