using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>
/// Belongs to a button that leads straight to something else, such as the next task: as soon as it can be pressed, the picture of what opens
/// comes out of its edge. A finger on the picture is on the button.
/// </summary>
public sealed class NextBadge : Component
{
    private const double Seconds = 0.8;

    /// <summary>The button's own stickers fly first.</summary>
    private const double Delay = 0.35;

    private bool _isReady;

    [Setting] public SceneObject badge = null!;
    [Setting] public Image picture = null!;

    /// <summary>Lies over the button while it is grey; none for a button that is hidden so long.</summary>
    [Setting] public SceneObject? notYet;

    /// <summary>The picture of what the button opens, or none; asked for when it can be pressed.</summary>
    public Func<string?> Next { get; set; } = static () => null;

    /// <summary>It only touches the button, whose tick stays in sight.</summary>
    public static NextBadge On(GameUIScaleButton button, SceneObject? notYet = null) => On(button, notYet, new(0.7f, -0.18f), 0.6f);

    /// <summary>Place and size are shares of the button's width.</summary>
    public static NextBadge On(GameUIScaleButton button, SceneObject? notYet, Vector2 place, float size)
    {
        var width = button.Object.Rect!.Size.X;
        size *= width;
        var badge = Ui.Card(button.Object, "round-cream", width * place.X, width * place.Y, size, size).Object;
        var picture = Ui.Picture(badge, "heart", 0, 2, size * 0.74f, size * 0.74f);
        picture.KeepsShape = true;
        badge.SetActive(false);
        return button.Object.Add<NextBadge>(b => (b.badge, b.picture, b.notYet) = (badge, picture, notYet));
    }

    public override void OnFrame()
    {
        var isReady = notYet is not { ActiveSelf: true };
        if (isReady == _isReady) return;
        Hide();
        if (isReady) Show();
    }

    public override void OnDeactivated() => Hide();

    private void Show()
    {
        _isReady = true;
        if (Next() is not { Length: > 0 } path) return;
        picture.Sprite = Resources.Load<Sprite>(path);
        badge.SetActive(true);
        badge.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(badge, Vector3.One, Seconds).With(Ease.OutElastic).After(Delay).IgnoringTimeScale();
    }

    private void Hide()
    {
        _isReady = false;
        Tweens.Cancel(badge);
        badge.SetActive(false);
    }
}
