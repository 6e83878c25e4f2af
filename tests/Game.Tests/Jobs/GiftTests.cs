using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Persistence;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class GiftTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Coins_are_for_who_waits_and_nothing_is_shown_unasked()
    {
        var coins = new GameElementData(GameElementType.Currency, "soft", 5);
        var before = The<CurrencyStateModel>().GetCurrencyAmount("soft");
        Assert.Null(SceneObject.FindFirst<GiftShow>());
        The<RequestRewardedAdsSignal>().Dispatch(coins);
        _game.Player.Frames(20);
        SceneObject.FindFirst<GiftShow>()!.Close();
        _game.Player.Frames(310);
        Assert.Equal(before, The<CurrencyStateModel>().GetCurrencyAmount("soft"));
        The<RequestRewardedAdsSignal>().Dispatch(coins);
        The<RequestRewardedAdsSignal>().Dispatch(coins);
        _game.Player.Frames(310);
        Assert.Equal(before + 5, The<CurrencyStateModel>().GetCurrencyAmount("soft"));
    }

    [Fact]
    public void The_game_is_silent_while_a_gift_opens_and_sounds_as_before_afterwards()
    {
        var sound = The<SoundManager>();
        sound.MuteSoundLayer(SoundLayer.Main);
        The<RequestRewardedAdsSignal>().Dispatch(new GameElementData(GameElementType.State, "veil", 0));
        _game.Player.Frames(20);
        Assert.True(sound.IsLayerMuted(SoundLayer.Music));
        _game.Player.Frames(310);
        Assert.Equal((false, true), (sound.IsLayerMuted(SoundLayer.Music), sound.IsLayerMuted(SoundLayer.Main)));
    }

    [Fact]
    public void An_item_waits_for_its_own_answer_and_the_tap_that_closes_the_gift_picks_nothing()
    {
        var ads = LumoMainController.Instance.AdsControl;
        var veil = new Veil();
        Assert.True(ads.RequesetRV(veil));
        Assert.False(ads.RequesetRV(new Veil()));
        The<RewardedAdResultSignal>().Dispatch(false, new GameElementData(GameElementType.Currency, "soft", 1));
        Assert.True(ads.IsRVRequesting);
        var wasBusyAtTheAnswer = false;
        veil.Released += () => wasBusyAtTheAnswer = ads.IsRVRequesting;
        _game.Player.Frames(310);
        Assert.Equal((true, false), (wasBusyAtTheAnswer, ads.IsRVRequesting));
    }

    private sealed class Veil : ILumoLockableStateControl
    {
        public event Action? Released;

        public string GetRVKey() => "veil";

        public void OnRvReleased() => Released?.Invoke();
    }
}
