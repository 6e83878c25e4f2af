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
    private const float Swing = 9, Swings = 5, Growth = 0.16f;
    private const double Seconds = 0.4;

    /// <summary>Turning hardly shows on it, so it also grows for a moment.</summary>
    [Setting] public bool isRound;

    /// <summary>As large as the button that it covers, at the same place.</summary>
    public static NotYetButton Over(GameUIScaleButton button)
    {
        var (size, place) = (button.Object.Rect!.Size, button.Object.Rect.AnchoredPosition);
        var cover = Ui.Card(button.Object.Parent!, "round-mint-disabled", place.X, place.Y, size.X, size.Y).Object;
        (cover.Rect!.AnchorMin, cover.Rect.AnchorMax, cover.Rect.AnchoredPosition) = (button.Object.Rect.AnchorMin, button.Object.Rect.AnchorMax, place);
        Ui.Picture(cover, "ok", 0, 3, size.X * 0.58f, size.Y * 0.58f).Color = Color.White.WithAlpha(0.6f);
        return cover.Add<NotYetButton>(static b => b.isRound = true);
    }

    public void OnPointerClick(PointerEvent e)
    {
        LumoAudio.PlaySound(GameAudioId.button_click_20);
        Refuse(Object, isRound);
    }

    /// <summary>For other things that are touched in a way that does nothing: they shake their head, and the hand shows the right one.</summary>
    public static void Refuse(SceneObject thing, bool grows = false)
    {
        Tweens.Cancel(thing);
        // To one side and the other, less each time.
        Tweens.Value(0, 1, Seconds, t =>
        {
            thing.Transform.LocalEuler = new Vector3(0, 0, Swing * (1 - t) * MathF.Sin(Swings * MathF.PI * t));
            if (grows) thing.Transform.LocalScale = new Vector3(1 + Growth * MathF.Sin(MathF.PI * t));
        }, thing).IgnoringTimeScale();
        (thing.GetInParents<IdleGuide>() ?? SceneObject.FindFirst<IdleGuide>())?.Hurry();
    }
}
