using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>
/// What looks like something to press, and can't be pressed now: touched, it shakes, and the hand shows at once what comes first. Over a done
/// button it lies grey and still while the step isn't done; whoever owns the button switches this object on and off.
/// </summary>
public sealed class NotYetButton : Component, IPointerClick
{
    private const float Swing = 9, Swings = 5;
    private const double Seconds = 0.4;

    /// <summary>As large as the button that it covers, at the same place.</summary>
    public static NotYetButton Over(GameUIScaleButton button)
    {
        var (size, place) = (button.Object.Rect!.Size, button.Object.Rect.AnchoredPosition);
        var cover = Ui.Card(button.Object.Parent!, "round-mint-disabled", place.X, place.Y, size.X, size.Y).Object;
        (cover.Rect!.AnchorMin, cover.Rect.AnchorMax, cover.Rect.AnchoredPosition) = (button.Object.Rect.AnchorMin, button.Object.Rect.AnchorMax, place);
        Ui.Picture(cover, "ok", 0, 3, size.X * 0.58f, size.Y * 0.58f).Color = Color.White.WithAlpha(0.6f);
        return cover.Add<NotYetButton>();
    }

    public void OnPointerClick(PointerEvent e)
    {
        LumoAudio.PlaySound(GameAudioId.button_click_20);
        Tweens.Cancel(Object);
        // To one side and the other, less each time.
        Tweens.Value(0, 1, Seconds, t => Transform.LocalEuler = new Vector3(0, 0, Swing * (1 - t) * MathF.Sin(Swings * MathF.PI * t)), Object).IgnoringTimeScale();
        (Object.GetInParents<IdleGuide>() ?? SceneObject.FindFirst<IdleGuide>())?.Hurry();
    }
}
