/*
 * Shows one step on the bar and reports taps on it, but never selects itself. A tap goes through
 * OnClick to the handler that SpaCategoryControl sets after Create; the bar then calls SetSelected
 * here and SetUnSelected on the button chosen before.
 */
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A step on the bar.</summary>
public sealed class SpaCategoryButton : LumoScrollDragButton
{
    public const string TemplatePath = "spa_category";

    /// <summary>Its background moves when the step is selected.</summary>
    [Setting] public SceneObject m_BgImage = null!;
    [Setting] public float m_normalPosY;
    [Setting] public float m_selectPosy;
    [Setting] public SceneObject m_FinishedObj = null!;
    [Setting] public Image m_Icon = null!;

    /// <summary>Says that something of this step is wished for.</summary>
    [Setting] public SceneObject wishMark = null!;
    [Setting] public Image _bgImage = null!;
    [Setting] public float animTime = 0.2f;

    private SpaCategory m_Category;

    /// <summary>
    /// Does nothing until the bar sets its own, so a tap needs no null check.
    /// </summary>
    public Action<SpaCategoryButton> onCategoryClick { get; set; } = static _ => { };

    public bool InSelected { get; private set; }

    /// <summary>Also when there is nothing left to do.</summary>
    public bool isFinished { get; private set; }

    public SpaCategory Category => m_Category;

    /// <summary>
    /// A selected step takes no touch until another one is selected.
    /// </summary>
    protected override bool IsTouchEnabled => !InSelected && base.IsTouchEnabled;

    public static SpaCategoryButton Create(SpaCategory step, SceneObject parent)
    {
        var button = LumoLoad.Instantiate<SpaCategoryButton>(TemplatePath, parent)!;
        button.InitInfo(step);
        return button;
    }

    /// <summary>
    /// Must run before SetFinished, for it hides the tick.
    /// </summary>
    public void InitInfo(SpaCategory step)
    {
        m_Category = step;
        ButtonKey = $"step {step}";
        m_Icon.Sprite = Resources.Load<Sprite>(step.GetSpriteName_Normal());
        m_Icon.SetNativeSize();
        m_FinishedObj.SetActive(false);
    }

    protected override void OnClick()
    {
        base.OnClick();
        onCategoryClick(this);
    }

    public void SetSelected() => Show(true, m_selectPosy, "ico_bg_xz");

    public void SetUnSelected() => Show(false, m_normalPosY, "ico_bg");

    /// <summary>
    /// The bar repeats this for buttons whose state is unchanged, so it must bear being called
    /// again with the same values. InSelected changes at once, while the background still moves for
    /// animTime.
    /// </summary>
    private void Show(bool isSelected, float y, string face)
    {
        InSelected = isSelected;
        Tweens.MoveLocalY(m_BgImage, y, animTime);
        _bgImage.Sprite = Resources.Load<Sprite>(face);
        _bgImage.SetNativeSize();
    }

    /// <summary>
    /// May be called repeatedly: only the first call shows the tick.
    /// </summary>
    public void SetFinished()
    {
        if (!isFinished) m_FinishedObj.SetActive(true);
        isFinished = true;
    }
}
