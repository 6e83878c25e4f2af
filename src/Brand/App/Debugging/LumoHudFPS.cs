using System.Globalization;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The frame rate in a small window that can be dragged out of the way, for those who test the game. Without their switch it removes itself.</summary>
public sealed class LumoHudFPS : Component
{
    /// <summary>Above everything else.</summary>
    private const int Order = 9000;

    private const float RefreshSeconds = 0.5f;

    private static readonly Color Good = Color.Hex("#7CF08A"), Fair = Color.Hex("#FFE26B"), Bad = Color.Hex("#FF6B6B");

    private Text? _text;
    private float _rates, _time;
    private int _frames;

    [Setting] public bool allowDrag = true;

    /// <summary>Where the window begins, as shares of the screen from its upper left corner.</summary>
    [Setting] public Vector2 startPos;

    /// <summary>How far it lies from there, and its size.</summary>
    [Setting] public Vector4 displayRect = new(0, 0, 75, 50);

    /// <summary>Behind the point, at most 10.</summary>
    [Setting] public int nbDecimal = 1;

    public override void OnFirstFrame()
    {
        if (LumoDebugSettingsData.Instance.IsFPSHudEnabled) MakeWindow();
        else SceneObject.Destroy(this);
    }

    private void MakeWindow()
    {
        var canvas = new SceneObject("Frame rate", Object);
        canvas.Add<Canvas>(static c => c.Order = Order);
        var size = new Vector2(displayRect.Z, displayRect.W);
        var window = Parts.Place(canvas, "Window", Vector2.Zero, size);
        var corner = startPos * InterfaceSpace.Size + new Vector2(displayRect.X, displayRect.Y);
        (window.Rect!.AnchorMin, window.Rect.AnchorMax) = (new Vector2(0, 1), new Vector2(0, 1));
        window.Rect.AnchoredPosition = new Vector2(corner.X + size.X / 2, -corner.Y - size.Y / 2);
        window.Add<Image>(i => (i.Color, i.CatchesTouches) = (Color.Hex("#000000A0"), allowDrag));
        _text = Parts.Text(window, "Text", Vector2.Zero, size, 18);
        if (allowDrag) window.Add<EventTrigger>(t => t.On(PointerEventKind.Drag, e =>
            window.Transform.Position += InterfaceSpace.ToWorld(e.Position) - InterfaceSpace.ToWorld(e.Position - e.Move)));
    }

    public override void OnFrame()
    {
        if (_text is null || Time.RealDelta <= 0) return;
        (_rates, _frames, _time) = (_rates + 1 / Time.RealDelta, _frames + 1, _time + Time.RealDelta);
        if (_time < RefreshSeconds) return;
        var rate = _rates / _frames;
        _text.Content = rate.ToString($"F{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture) + " FPS";
        _text.Color = rate >= 30 ? Good : rate > 15 ? Fair : Bad;
        (_rates, _frames, _time) = (0, 0, 0);
    }
}
