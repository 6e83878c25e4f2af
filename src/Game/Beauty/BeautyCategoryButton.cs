using Engine;
using Lumora.App;

namespace Game.Beauty;

/// <summary>A tab of a <see cref="BeautyPanel{TCategory}"/>. While it is marked, a click does nothing.</summary>
/// <typeparam name="TButton">The button's own class.</typeparam>
public abstract class BeautyCategoryButton<TButton> : LumoUIDataButton<TButton, TButton> where TButton : BeautyCategoryButton<TButton>
{
    [Setting] public Image _icon = null!;
    [Setting] public Image _iconBg = null!;
    [Setting] public Sprite _iconBgNormal = null!;
    [Setting] public Sprite _iconBgFocus = null!;

    /// <summary>How far a marked tab comes out of a bar at the side.</summary>
    [Setting] public float _iconOffsetX = -25;

    [Setting] public float _iconBgOffsetX = -18;

    /// <summary>Says that something of this category is wished for.</summary>
    [Setting] public SceneObject? wishMark;

    public bool IsSelected { get; private set; }

    protected abstract string IconPath { get; }

    /// <summary>The name of the button of the thing that the icon shows.</summary>
    public abstract string ShownItem { get; }

    public void SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        ChangeStatus();
    }

    protected void ChangeStatus()
    {
        if (!IsSelected) _icon.Sprite = Resources.Load<Sprite>(IconPath);
        _iconBg.Sprite = IsSelected ? _iconBgFocus : _iconBgNormal;
        if (IsSelected) TakeOffset();
        else ResetOffset();
    }

    private void TakeOffset() => Shift(_iconOffsetX, _iconBgOffsetX);

    private void ResetOffset() => Shift(0, 0);

    private void Shift(float icon, float ground)
    {
        _icon.Rect.AnchoredPosition = _icon.Rect.AnchoredPosition with { X = icon };
        _iconBg.Rect.AnchoredPosition = _iconBg.Rect.AnchoredPosition with { X = ground };
    }

    protected override void OnClick()
    {
        if (!IsSelected) base.OnClick();
    }
}
