using System.Numerics;

namespace Engine;

/// <summary>
/// The root of an interface: sizes itself to the window and draws the pictures and texts below it in few calls. A canvas below
/// another one keeps its rectangle and is only drawn by itself, in its own order.
/// </summary>
public sealed class Canvas : Component
{
    private readonly CanvasContent _content;
    private int _order;
    private bool _ignoresMasks;

    public Canvas() => _content = new CanvasContent(this);

    /// <summary>Higher ones are drawn later and touched first; equal ones follow the scene's order.</summary>
    [Setting]
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            Canvases.Forget();
        }
    }

    /// <summary>A canvas below another one isn't cut off by the masks above it: what is lifted out of a list is seen whole.</summary>
    [Setting]
    public bool IgnoresMasks
    {
        get => _ignoresMasks;
        set
        {
            _ignoresMasks = value;
            _content.Changed();
        }
    }

    /// <summary>The camera that draws this canvas; none for the screen's overlay.</summary>
    [Setting] public Component? Camera { get; set; }

    /// <summary>A size of its own in layout units, for what is drawn into a texture; otherwise it follows the window.</summary>
    [Setting] public Vector2? FixedSize { get; set; }

    public InterfaceRect Rect => InterfaceRect.For(Object);

    public bool IsNested => Object.Parent?.GetInParents<Canvas>() is not null;

    internal CanvasContent Content => _content;

    public override void OnCreated() => Fit();

    /// <summary>The point of this canvas's plane under a pixel of the screen; none when it isn't shown there.</summary>
    public Vector3? ToWorld(Vector2 screen) => FixedSize is null ? InterfaceSpace.ToWorld(screen) : null;

    /// <summary>Brings layout and drawing up to date now, for code that reads positions right after a change.</summary>
    public static void UpdateAll() => InterfaceLayout.Run();

    internal void Fit()
    {
        if (IsNested) return;
        var (size, scale) = (FixedSize ?? InterfaceSpace.Size, new Vector3(InterfaceSpace.Scale));
        if (Rect.Size != size) Rect.Size = size;
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }
}
