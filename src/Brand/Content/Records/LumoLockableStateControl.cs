using System.Globalization;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>
/// The lock on an item's button: shows what keeps the item from being used, and opens it. Scenes use the item when
/// <see cref="IsPurchased"/>, and call <see cref="TryUnlock"/> otherwise. The game says what a level is.
/// </summary>
public abstract class LumoLockableStateControl : GameView
{
    private LumoLockableItemData? _item;
    private ILumoLockStateModel _model = null!;

    /// <summary>What the button shows on top of its item.</summary>
    public enum LabelState
    {
        None = 0,

        /// <summary>A gift to open.</summary>
        GetFree = 1,
        Lock = 2,
        Price = 3,
        Level = 4,
    }

    [Setting] public SceneObject? m_GetFreeLabel;
    [Setting] public SceneObject? m_LockLabel;
    [Setting] public SceneObject? m_PriceLabel;
    [Setting] public SceneObject? m_LevelLabel;

    [Inject] public UpdateRvStatusSignal refreshRvSignal { get; set; } = null!;

    /// <summary>The player has opened the gift: the scene uses the item at once.</summary>
    public event Action? OnReleased;

    public LabelState Label { get; private set; }

    public bool IsPurchased => Label == LabelState.None;

    public bool IsLocked => Label is LabelState.GetFree or LabelState.Lock or LabelState.Level;

    /// <summary>Under which the player's record remembers that the item was presented as new.</summary>
    public string FlurryKey => _item?.itemId ?? "";

    /// <summary>Compared with the levels of items.</summary>
    protected abstract int GetGameLevel();

    protected abstract string LevelText(int level);

    protected override void AddListeners() => refreshRvSignal.AddListener(UpdateState);

    protected override void RemoveListeners() => refreshRvSignal.RemoveListener(UpdateState);

    public void InitState(LumoLockableItemData item, ILumoLockStateModel model)
    {
        (_item, _model) = (item, model);
        if (m_PriceLabel?.GetInChildren<Text>(includeInactive: true) is { } price) price.Content = item.price.ToString(CultureInfo.InvariantCulture);
        if (m_LevelLabel?.GetInChildren<Text>(includeInactive: true) is { } level) level.Content = LevelText(item.level);
        UpdateState();
    }

    /// <summary>Levels open by themselves only, so an unlock for now doesn't count there.</summary>
    protected virtual LabelState GetLabelState(LumoLockableItemData item) => item.lockType switch
    {
        _ when _model.IsItemOwned(item.itemId) => LabelState.None,
        LumoLockType.Non or LumoLockType.Unlocked => item.price > 0 ? LabelState.Price : LabelState.None,
        LumoLockType.Level => GetGameLevel() < item.level ? LabelState.Level : LabelState.None,
        _ when _model.IsTempUnlocked(item.itemId) => LabelState.None,
        LumoLockType.RV => LabelState.GetFree,
        _ => LabelState.Lock,
    };

    private void UpdateState()
    {
        if (_item is null) return;
        Label = GetLabelState(_item);
        m_GetFreeLabel?.SetActive(Label == LabelState.GetFree);
        m_LockLabel?.SetActive(Label == LabelState.Lock);
        m_PriceLabel?.SetActive(Label == LabelState.Price);
        m_LevelLabel?.SetActive(Label == LabelState.Level);
    }

    /// <summary>A tap on an item that can't be used yet.</summary>
    public void TryUnlock()
    {
        if (Label == LabelState.Price) _model.OwnItem(_item!.itemId);
        if (Label == LabelState.GetFree) LumoMainController.Instance.AdsControl.RequesetRV(Release);
        UpdateState();
    }

    /// <summary>The button may be gone by now; the item is open all the same.</summary>
    private void Release()
    {
        _model.TempUnlockItem(_item!.itemId);
        LumoRoot.GetInstance<UpdateRvStatusSignal>().Dispatch();
        if (IsDestroyed) return;
        LumoLoad.Instantiate(StickerBurst.TemplatePath, Object, TransStayOption.Local);
        LumoAudio.PlaySound(LumoAudioID.Button_Click_07);
        OnReleased?.Invoke();
    }
}
