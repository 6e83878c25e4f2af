using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A style of dancing.</summary>
public sealed class WeddingSelectTypeItem : LumoUINormalButton
{
    [Setting] public WeddingStepType m_type;
    [Setting] public DancerButtonState? m_ButtonState;

    /// <summary>The day that it belongs to.</summary>
    [Setting] public int _lockLeve;
    [Setting] public LumoLockType _lockType;

    [Inject] public LumoDressStateModel buttonStateModel { get; set; } = null!;

    public WeddingStepType type => m_type;

    public Action<WeddingSelectTypeItem>? OnClickAction { get; set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Init();
    }

    public void Init() => m_ButtonState?.InitState(new LumoLockableItemData { lockType = _lockType, level = _lockLeve }, buttonStateModel);

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke(this);
    }
}
