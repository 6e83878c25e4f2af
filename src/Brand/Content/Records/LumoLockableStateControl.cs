using System.Globalization;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>
/// The lock on an item's button: shows what keeps the item from being used, and opens it. Scenes use the item when
/// <see cref="IsPurchased"/>, and call <see cref="TryUnlock"/> otherwise.
/// </summary>
public class LumoLockableStateControl : GameView, ILumoLockableStateControl
{
    private bool m_IsInited;

    /// <summary>What the open gift is for. The button may show another item by the time it opens.</summary>
    private LumoLockableItemData? _asked;

    /// <summary>After a gift has opened the item.</summary>
    protected Action? onTempUnlocked;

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

    public LabelState m_LabelState { get; private set; }

    protected LumoLockableItemData m_StateData { get; private set; } = new();

    /// <summary>None for items that nobody can own.</summary>
    protected ILumoLockStateModel? m_StateModel { get; private set; }

    /// <summary>Can be used at once.</summary>
    public bool IsPurchased => m_LabelState == LabelState.None;

    public bool IsLocked => m_LabelState is LabelState.GetFree or LabelState.Lock or LabelState.Level;

    public string FlurryKey => m_StateData.flurryKey.Length > 0 ? m_StateData.flurryKey : m_StateData.itemId;

    protected override void AddListeners() => Listen(refreshRvSignal, UpdateState);

    public virtual void InitState(LumoLockableItemData data, ILumoLockStateModel? model)
    {
        (m_StateData, m_StateModel, m_IsInited) = (data, model, true);
        InitPriceLabel();
        InitLevelLabel();
        UpdateState();
    }

    protected virtual void InitPriceLabel()
    {
        if (m_StateData.price > 0) Write(m_PriceLabel, m_StateData.price.ToString(CultureInfo.InvariantCulture));
    }

    protected virtual void InitLevelLabel()
    {
        if (m_StateData is { lockType: LumoLockType.Level, level: > 0 }) Write(m_LevelLabel, LevelText(m_StateData.level));
    }

    protected virtual string LevelText(int level) => level.ToString(CultureInfo.InvariantCulture);

    private static void Write(SceneObject? label, string words) => label?.GetInChildren<Text>(includeInactive: true)?.Content = words;

    /// <summary>The first that applies.</summary>
    protected virtual LabelState GetLabelState() => m_StateData.lockType switch
    {
        _ when m_StateModel?.IsItemOwned(m_StateData.itemId) == true => LabelState.None,
        LumoLockType.Non or LumoLockType.Unlocked => m_StateData.price > 0 ? LabelState.Price : LabelState.None,
        _ when m_StateModel?.IsTempUnlocked(m_StateData.itemId) == true =>
            m_StateData.price <= 0 || m_StateData.tempUnlockAsOwned ? LabelState.None : LabelState.Price,
        LumoLockType.Level => GetLevelState(),
        LumoLockType.RV => LumoMainController.Instance.AdsControl.RVReady ? LabelState.GetFree : LabelState.Lock,
        _ => LabelState.Lock,
    };

    protected LabelState GetLevelState() => GetGameLevel() < m_StateData.level ? LabelState.Level : LabelState.None;

    /// <summary>Whenever something was unlocked or locked again.</summary>
    public virtual void UpdateState()
    {
        if (!m_IsInited) return;
        m_LabelState = GetLabelState();
        if (m_LabelState == LabelState.Level) SetLevelState();
        else
        {
            m_GetFreeLabel?.SetActive(m_LabelState == LabelState.GetFree);
            m_LockLabel?.SetActive(m_LabelState == LabelState.Lock);
            m_PriceLabel?.SetActive(m_LabelState == LabelState.Price);
            m_LevelLabel?.SetActive(false);
        }
        SetState(m_LabelState);
    }

    /// <summary>For what else a button changes with its label.</summary>
    protected virtual void SetState(LabelState label) { }

    /// <summary>Compared with the levels of items.</summary>
    protected virtual int GetGameLevel() => 1;

    protected virtual void SetLevelState()
    {
        m_LevelLabel?.SetActive(true);
        m_GetFreeLabel?.SetActive(false);
        m_LockLabel?.SetActive(false);
        m_PriceLabel?.SetActive(false);
    }

    /// <summary>A tap on a locked item. While another gift opens, nothing happens.</summary>
    public void TryUnlock()
    {
        var gifts = LumoMainController.Instance.AdsControl;
        if (gifts.IsRVRequesting) return;
        Log.Debug($"TryUnlock m_LabelState is : {m_LabelState}");
        if (m_LabelState != LabelState.GetFree) return;
        // Before the request: a gift may open at once.
        _asked = m_StateData;
        if (!gifts.RequesetRV(this)) _asked = null;
    }

    public virtual string GetRVKey() => m_StateData.itemId;

    /// <summary>The button may be gone by now; the item is open all the same.</summary>
    public virtual void OnRvReleased()
    {
        if (m_StateModel is null) return;
        var opened = _asked ?? m_StateData;
        _asked = null;
        m_StateModel.TempUnlockItem(opened.itemId);
        if (IsDestroyed) return;
        UpdateState();
        if (opened == m_StateData) onTempUnlocked?.Invoke();
    }

    /// <summary>Takes an item that has a price. True when it is the player's now.</summary>
    public virtual bool Acquire()
    {
        if (m_StateModel is null || m_LabelState != LabelState.Price) return false;
        m_StateModel.OwnItem(m_StateData.itemId);
        UpdateState();
        return true;
    }
}
