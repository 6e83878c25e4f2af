using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>On a button that gives a reward to who waits for it.</summary>
public sealed class RewardedAdsButtonView : MainView
{
    [Setting] public GameElementType rewardType;
    [Setting] public string key = "";
    [Setting] public int amount = 1;

    /// <summary>Otherwise it only can't be pressed while there is nothing to wait for.</summary>
    [Setting] public bool hideIfNoVideosAvalable;

    [Inject] public IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] public RequestRewardedAdsSignal requestRewardedAdsSignal { get; set; } = null!;
    [Inject] public SoundManager soundManager { get; set; } = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        var button = Get<Button>();
        button?.Clicked += OnClick;
        if (rewardedAds.IsAdReady()) return;
        if (hideIfNoVideosAvalable) Object.SetActive(false);
        else button?.Interactable = false;
    }

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        requestRewardedAdsSignal.Dispatch(new GameElementData(rewardType, key, amount));
    }
}
