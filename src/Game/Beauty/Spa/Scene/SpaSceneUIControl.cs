using Engine;

namespace Game.Beauty;

/// <summary>Slides the tools in while somebody is treated; in the view of both beds there are two big buttons instead.</summary>
public sealed class SpaSceneUIControl : Component
{
    private const float HiddenY = -300;

    /// <summary>Of the slide.</summary>
    public const double Seconds = 0.4;

    [Setting] public SceneObject _UIPanel = null!;
    [Setting] public SceneObject _selectButtons = null!;

    /// <summary>What stands high on the panel would still be seen below.</summary>
    [Setting] public CanvasGroup fading = null!;

    public void Hide() => Switch(isTreating: false);

    public void Show() => Switch(isTreating: true);

    private void Switch(bool isTreating)
    {
        _UIPanel.SetActive(isTreating);
        _selectButtons.SetActive(!isTreating);
    }

    public void SetHidePos()
    {
        Tweens.Cancel(_UIPanel);
        Tweens.Cancel(fading);
        _UIPanel.Transform.LocalPosition = _UIPanel.Transform.LocalPosition with { Y = HiddenY };
        (fading.Alpha, fading.BlocksTouches) = (0, false);
    }

    public void ShowWithAnim()
    {
        _selectButtons.SetActive(false);
        Slide(0, 1);
    }

    public void HideWithAnim() => Slide(HiddenY, 0).OnComplete(() => _selectButtons.SetActive(!SpaData.Instance.HaveSelectRole));

    private Tween Slide(float y, float alpha)
    {
        Tweens.Cancel(_UIPanel);
        Tweens.Cancel(fading);
        fading.BlocksTouches = alpha > 0;
        Tweens.Fade(fading, alpha, Seconds);
        return Tweens.MoveLocalY(_UIPanel, y, Seconds).With(Ease.InOutSine);
    }
}
