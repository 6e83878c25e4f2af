using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>
/// Belongs to a done button that leads straight to another task: as soon as the button is green, the picture of that task comes out of its
/// edge. A finger on the picture is on the button.
/// </summary>
public sealed class NextTaskBadge : Component
{
    private const double Seconds = 0.8;

    /// <summary>The tick's own stickers fly first.</summary>
    private const double Delay = 0.35;

    /// <summary>Shares of the button's size. Below the long stroke of the tick, which stays in sight.</summary>
    private static readonly Vector2 Place = new(0.57f, -0.12f);

    private const float Size = 0.7f;

    private bool _isGreen;

    [Setting] public SceneObject badge = null!;
    [Setting] public Image picture = null!;

    /// <summary>Lies over the button while it is grey; none for a button that is hidden so long.</summary>
    [Setting] public SceneObject? notYet;

    /// <summary>Which task opens after the button; asked for when it turns green.</summary>
    public Func<TaskItem?> Next { get; set; } = static () => null;

    public static NextTaskBadge On(GameUIScaleButton button, SceneObject? notYet = null)
    {
        var size = button.Object.Rect!.Size.X;
        var badge = Ui.Card(button.Object, "round-cream", size * Place.X, size * Place.Y, size * Size, size * Size).Object;
        var picture = Ui.Picture(badge, TaskType.Cake.AnyRequestIcon(), 0, 2, size * Size * 0.74f, size * Size * 0.74f);
        picture.KeepsShape = true;
        badge.SetActive(false);
        return button.Object.Add<NextTaskBadge>(b => (b.badge, b.picture, b.notYet) = (badge, picture, notYet));
    }

    public override void OnFrame()
    {
        var isGreen = notYet is not { ActiveSelf: true };
        if (isGreen == _isGreen) return;
        Hide();
        if (isGreen) Show();
    }

    public override void OnDeactivated() => Hide();

    private void Show()
    {
        _isGreen = true;
        if (Next() is not { } task) return;
        picture.Sprite = Resources.Load<Sprite>(task.TaskType.AnyRequestIcon());
        badge.SetActive(true);
        badge.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(badge, Vector3.One, Seconds).With(Ease.OutElastic).After(Delay).IgnoringTimeScale();
    }

    private void Hide()
    {
        _isGreen = false;
        Tweens.Cancel(badge);
        badge.SetActive(false);
    }
}
