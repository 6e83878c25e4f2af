using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>The game's locks: the level is the calendar's day, and what a gift has opened is used at once. Scenes call <see cref="Work"/> for a tap on a locked item.</summary>
public class GameButtonStateControl : LumoLockableStateControl
{
    private const double BounceSeconds = 0.2;

    private DebugSkipRVPopup? m_WatchRVConfirmPopup;
    private Tween? _bounce;

    /// <summary>Bounces when somebody taps an item whose day has not come.</summary>
    [Setting] public SceneObject? m_LevelShowObj;

    [Inject] public IModalityManager modalityManager { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;

    /// <summary>At the end of an opening: the scene uses the item.</summary>
    public event Action? OnReleased;

    /// <summary>At its beginning.</summary>
    public event Action? OnRvReleasedAction;

    public LumoLockableItemData StateData => m_StateData;

    public override void InitState(LumoLockableItemData data, ILumoLockStateModel? model)
    {
        base.InitState(data, model);
        onTempUnlocked = OnItemRvReleased;
    }

    protected override int GetGameLevel() => SaveModule.ScheduleData.CurDayNum;

    /// <summary>What belongs to a later day isn't opened by a gift.</summary>
    protected override LabelState GetLabelState() =>
        m_StateData.lockType != LumoLockType.Level ? base.GetLabelState()
        : m_StateModel?.IsItemOwned(m_StateData.itemId) == true ? LabelState.None
        : GetLevelState();

    protected override string LevelText(int level) => $"Day.{level}";

    /// <summary>A tap on a button that shows a label.</summary>
    public void Work()
    {
        if (!ShowSkipRVPopup()) WorkProcess();
    }

    protected virtual void WorkProcess()
    {
        if (IsLocked)
        {
            if (m_StateData.lockType == LumoLockType.Level) PlayLevelAniamtion();
            TryUnlock();
        }
        else if (!IsPurchased) Acquire();
    }

    private void PlayLevelAniamtion()
    {
        if (m_LevelShowObj is null || _bounce is { IsEnded: false }) return;
        m_LevelShowObj.Transform.LocalScale = Vector3.One;
        _bounce = Tweens.Scale(m_LevelShowObj, new Vector3(1.1f), BounceSeconds).PingPong(2);
    }

    private void OnItemRvReleased()
    {
        OnRvReleasedAction?.Invoke();
        Acquire();
        UpdateState();
        LumoLoad.Instantiate(StickerBurst.TemplatePath, Object, TransStayOption.Local);
        LumoAudio.PlaySound(LumoAudioID.Button_Click_07);
        OnReleased?.Invoke();
    }

    /// <summary>For those who test the game: asks instead of letting them wait for the gift.</summary>
    /// <returns>Whether the tap is taken care of.</returns>
    private bool ShowSkipRVPopup()
    {
        if (Alive(m_WatchRVConfirmPopup)) return true;
        if (!LumoDebugSettingsData.Instance.IsSkipRVPopupEnabled || !IsLocked || m_GetFreeLabel is not { ActiveSelf: true }) return false;
        var handle = new AppModalHandle(DebugSkipRVPopup.ASSET_PATH, IModalMaskType.NonMasked);
        modalityManager.Add(handle, isOverriding: true, isStacking: false);
        m_WatchRVConfirmPopup = handle.AppModalView?.GetInChildren<DebugSkipRVPopup>(includeInactive: true);
        if (m_WatchRVConfirmPopup is null) return false;
        m_WatchRVConfirmPopup.onButtonClicked += yes =>
        {
            m_WatchRVConfirmPopup = null;
            if (yes) OnRvReleased();
            else WorkProcess();
        };
        return true;
    }
}
