/*
 * Shows one short notice at a time, on a canvas of its own that outlives scene changes. Show
 * removes the last notice, fits a new strip to its text, lets it spring up and at once schedules
 * its end through Leave. Hide brings that end forward. Both rely on the strip being the root's
 * first child, since that is what Leave shrinks.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>A strip of paper with a few words, at the lower edge for a moment. A newer one takes its place.</summary>
internal static class Toast
{
    /// <summary>Above scenes and modals, below the scene transition's curtain.</summary>
    private const int Order = 1600;

    private const double Seconds = 2, Way = 0.25;
    private const float Width = 760, LineHeight = 50;

    private static SceneObject? _shown;

    static Toast() => Host.OnReset(static () => _shown = null);

    public static void Show(string message)
    {
        // A notice that ended by itself is still referenced here, hence the check that it lives.
        if (Living(_shown) is { } last) SceneObject.Destroy(last);
        var root = _shown = new SceneObject("Toast").KeepAcrossScenes();
        root.Add<Canvas>(static c => c.Order = Order);
        var strip = Parts.Picture(root, "Strip", "panel-white", new Vector2(0, 66), new Vector2(300, 76)).Object;
        InterfaceRect.For(strip).AnchorMin = InterfaceRect.For(strip).AnchorMax = new Vector2(0.5f, 0);
        var text = Parts.Text(strip, "Text", new Vector2(0, 2), new Vector2(Width, LineHeight), 28);
        text.Content = message;
        // Measured only after the text is set; one line gets at least 50, so the strip is at least
        // 76 high.
        var height = Math.Max(LineHeight, text.PreferredHeight);
        text.Rect.Size = new Vector2(Width, height);
        strip.Rect!.Size = new Vector2(Math.Min(text.PreferredWidth, Width) + 80, height + 26);
        // Half the height is added so that taller strips grow upwards: 76 high gives 28 + 38 = 66.
        strip.Rect.AnchoredPosition = new Vector2(0, 28 + strip.Rect.Size.Y / 2);
        strip.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(strip, Vector3.One, Way).With(Ease.OutBack).IgnoringTimeScale();
        Leave(root, Way + Seconds);
    }

    /// <summary>What the words were about has gone.</summary>
    public static void Hide()
    {
        if (Living(_shown) is not { } root) return;
        Tweens.Cancel(root.Child(0));
        Leave(root);
        // Forgotten at once, so a second Hide doesn't start the shrinking again.
        _shown = null;
    }

    private static void Leave(SceneObject root, double delay = 0) =>
        Tweens.Scale(root.Child(0), Vector3.Zero, Way).With(Ease.InBack).After(delay).IgnoringTimeScale().OnComplete(() => SceneObject.Destroy(root));
}
