using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Tests;

public sealed class SoundTests() : StartedGame<OneScene>(Register)
{
    private static SoundManager Sounds => LumoRoot.GetInstance<SoundManager>();

    private static void Register()
    {
        OneScene.Register();
        Recipes.RegisterAll("Sounds/", static path => path.Contains('_') && path is not ("Sounds/tap_2" or "Sounds/tap_3") ? null : new AudioClip(path, 2));
    }

    private static string Playing() =>
        string.Join(" ", SceneObject.FindAll<AudioSource>().Where(s => s.IsPlaying).Select(s => s.ClipName).Order(StringComparer.Ordinal));

    [Fact]
    public void What_was_stopped_while_paused_stays_stopped()
    {
        LumoAudio.PlayBgMusic("bgm/old");
        LumoAudio.PlaySound("click");
        LumoAudio.PauseAll(true);
        Assert.Equal("", Playing());
        LumoAudio.PlayBgMusic("bgm/new");
        LumoAudio.PauseAll(false);
        Assert.Equal("click new", Playing());
        Player.Seconds(2.5);
        Assert.Equal("new", Playing());
    }

    [Fact]
    public void A_timed_loop_waits_through_a_pause_and_ends()
    {
        Sounds.PlayTimedSound(["spray"], SoundLayer.Main, 3);
        Player.Seconds(2);
        Sounds.PlayTimedSound(["spray"], SoundLayer.Main, 3);
        Player.Seconds(2);
        Assert.Equal("spray", Playing());
        Sounds.PauseSoundLayer(SoundLayer.Main);
        Player.Seconds(0.5);
        Sounds.UnPauseSoundLayer(SoundLayer.Main);
        Assert.Equal("spray", Playing());
        Player.Seconds(1);
        Assert.Equal("", Playing());
        Sounds.PlayTimedSound(["spray"], SoundLayer.Main, 3);
        Sounds.StopSound(["spray"], SoundLayer.Main);
        Sounds.PlayTimedSound(["spray"], SoundLayer.Main, 3);
        Player.Seconds(1);
        Assert.Equal("spray", Playing());
    }

    [Fact]
    public void A_timed_loop_that_begins_again_with_its_layer_has_an_end_too()
    {
        Sounds.PlayTimedSound(["spray"], SoundLayer.Main, 3);
        Player.Seconds(4);
        Sounds.StartSoundLayer(SoundLayer.Main);
        Assert.Equal("spray", Playing());
        Player.Seconds(3);
        Assert.Equal("", Playing());
    }

    [Fact]
    public void One_sound_can_be_muted_until_its_layer_or_its_source_goes_on()
    {
        var player = SceneObject.FindFirst<SoundManagerPlayer>()!;
        string Muted() => string.Join(" ", player.Object.GetAllInChildren<AudioSource>().Where(static s => s.IsMuted).Select(static s => s.ClipName));
        var (a, b) = (player.PlaySound("Sounds/a", SoundLayer.Main, true), player.PlaySound("Sounds/b", SoundLayer.Main, true));
        a.MuteClip();
        Assert.Equal("a", Muted());
        Sounds.MuteSoundLayer(SoundLayer.Main);
        Sounds.UnMuteSoundLayer(SoundLayer.Main);
        Assert.Equal("", Muted());
        b.MuteClip();
        Sounds.StopSoundLayer(SoundLayer.Main);
        Sounds.PlaySound(["c"], SoundLayer.Main, false);
        Sounds.PlaySound(["d"], SoundLayer.Main, false);
        Assert.Equal("", Muted());
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void What_is_switched_during_an_advert_counts_after_it(bool isEverything, bool isOn)
    {
        void Switch(bool on)
        {
            if (isEverything) LumoAudio.SetIsOn(on);
            else LumoAudio.Instance.SetLayerEnable(SoundLayer.Music, on);
        }
        var advert = LumoRoot.GetInstance<PauseGameMusicSignal>();
        Switch(!isOn);
        advert.Dispatch(true);
        Switch(isOn);
        Assert.Equal((true, isOn), (Sounds.IsLayerMuted(SoundLayer.Music), LumoAudio.Instance.GetLayerEnable(SoundLayer.Music) && LumoAudio.IsOn));
        advert.Dispatch(false);
        Assert.Equal(isOn, !Sounds.IsLayerMuted(SoundLayer.Music));
        LumoAudio.SetIsOn(true);
    }

    [Fact]
    public void An_advert_does_not_switch_the_sound_back_on()
    {
        bool Muted() => Sounds.IsLayerMuted(SoundLayer.Music) && Sounds.IsLayerMuted(SoundLayer.Main);
        var advert = LumoRoot.GetInstance<PauseGameMusicSignal>();
        advert.Dispatch(true);
        Assert.True(Muted());
        advert.Dispatch(false);
        Assert.False(Sounds.IsLayerMuted(SoundLayer.Music) || Sounds.IsLayerMuted(SoundLayer.Main));
        Sounds.MuteSoundLayer(SoundLayer.Music);
        advert.Dispatch(true);
        advert.Dispatch(false);
        Assert.Equal((true, false), (Sounds.IsLayerMuted(SoundLayer.Music), Sounds.IsLayerMuted(SoundLayer.Main)));
        LumoAudio.SetIsOn(false);
        advert.Dispatch(true);
        advert.Dispatch(false);
        Assert.True(Muted());
    }

    [Fact]
    public void The_switch_for_everything_brings_back_what_each_layer_had()
    {
        (bool Music, bool Main) Heard() => (!Sounds.IsLayerMuted(SoundLayer.Music), !Sounds.IsLayerMuted(SoundLayer.Main));
        void SwitchOffAndOn()
        {
            LumoAudio.SetIsOn(false);
            Assert.Equal((false, false), Heard());
            LumoAudio.SetIsOn(true);
        }

        LumoAudio.Instance.SetLayerEnable(SoundLayer.Music, false);
        SwitchOffAndOn();
        Assert.Equal((false, true), Heard());
        Sounds.UnMuteSoundLayer(SoundLayer.Music);
        Sounds.MuteSoundLayer(SoundLayer.Main);
        SwitchOffAndOn();
        Assert.Equal((true, false), Heard());
        Sounds.MuteAllLayers();
        SwitchOffAndOn();
        Assert.Equal((true, true), Heard());
    }

    [Fact]
    public void A_sound_stops_by_name_and_leaves_the_others()
    {
        foreach (var name in new[] { "a", "b", "c" }) LumoAudio.PlaySound(name, loop: true);
        Sounds.StopSound(["a", "c"], SoundLayer.Main);
        Assert.Equal(("b", true, false), (Playing(), Sounds.IsClipPlaying("Sounds/b", SoundLayer.Main), Sounds.IsClipPlaying("b", SoundLayer.Main)));
    }

    [Fact]
    public void A_sound_takes_turns_with_its_variants_but_never_three_times_the_same()
    {
        var heard = new List<string>();
        for (var i = 0; i < 100; i++)
        {
            // Two who ask in the same frame hear one.
            LumoAudio.PlaySound("tap");
            LumoAudio.PlaySound("tap");
            heard.Add(Playing());
            LumoAudio.StopSound("tap");
            Assert.Equal("", Playing());
            Player.Frames(1);
        }
        Assert.Equal(["tap", "tap_2", "tap_3"], heard.Distinct().Order(StringComparer.Ordinal));
        Assert.DoesNotContain(Enumerable.Range(2, 98), i => heard[i] == heard[i - 1] && heard[i] == heard[i - 2]);
        // Twice is chance; without it the ear would learn the order.
        Assert.Contains(Enumerable.Range(1, 99), i => heard[i] == heard[i - 1]);
    }

    [Fact]
    public void The_sound_of_an_object_stops_also_while_muted()
    {
        var tool = new SceneObject("Tool");
        LumoAudio.PlayOnTarget(tool, "brush", loop: true);
        Assert.Equal("brush", Playing());
        LumoAudio.SetIsOn(false);
        LumoAudio.StopOnTarget(tool);
        LumoAudio.SetIsOn(true);
        Assert.Equal("", Playing());
    }

    [Fact]
    public void Every_track_can_be_faded()
    {
        LumoAudio.PlayBgMusic("bgm/first");
        var control = LumoMainController.Instance.Object.Add<GameSoundControl>();
        control.Init("bgm/first");
        LumoAudio.PlayBgMusic("bgm/second");
        control.PlayDown(1);
        Player.Seconds(1.1);
        Assert.Equal(("second", 0f), (control.audio!.ClipName, control.audio.Volume));
        control.ResetVolume();
        Assert.Equal(1, control.audio.Volume);
    }
}
