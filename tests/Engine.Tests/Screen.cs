using System.Numerics;

namespace Engine.Tests;

/// <summary>A canvas in a window of 1024 by 768, where a pixel is a layout unit; places count from the middle.</summary>
internal sealed class Screen : IDisposable
{
    public Screen()
    {
        Host = new HeadlessHost();
        Host.Platform.ScreenSize = new Vector2(1024, 768);
        Canvas = new SceneObject("Canvas").Add<Canvas>().Object;
    }

    public HeadlessHost Host { get; }

    public SceneObject Canvas { get; }

    public SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var o = new SceneObject(name, parent ?? Canvas);
        (InterfaceRect.For(o).AnchoredPosition, o.Rect!.Size) = (new Vector2(x, y), new Vector2(width, height));
        o.Add<Image>();
        return o;
    }

    public static Vector2 Pixel(float x, float y) => new(512 + x, 384 + y);

    public void Dispose() => Host.Dispose();
}
