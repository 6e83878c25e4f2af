/*
 * Checks small parts of the stage one by one: camera clips, the popup that asks for a rating, the
 * sound button, the panel for the safe area and the list of scenes. Each test builds the few
 * objects it needs inside a headless host and lets time pass there before it looks. Some of the
 * state is static, such as the main camera and the sound switch, so those tests set it themselves
 * and put part of it back at the end.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class StageComponentTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_clip_leads_the_camera_and_the_next_one_takes_its_place()
    {
        // Serves both clips by their common prefix. The clip moves child 0, so Move has to be
        // created before Look; it runs along X at 3 units a second for one second.
        Recipes.RegisterAll("way_", static path =>
        {
            var root = new SceneObject(path);
            new SceneObject("Move", root);
            new SceneObject("Look", root).Transform.LocalPosition = new Vector3(0, 0, -10);
            root.Add<AnimationPlayer>(p => p.Clip = new AnimationClip { Name = "way", Length = 1, Pose = static (o, time) => o.Child(0).Transform.LocalPosition = new Vector3(time * 3, 0, 0) });
            return root;
        });
        var camera = new SceneObject("Camera").Add<Camera>();
        GameCameraAniControl.mainCamera = camera;
        var first = GameCameraAniControl.CreateCameraAnim("way_01", null);
        Assert.Equal((1f, true), (first.Length, first.IsPlaying));
        _player.Seconds(0.5);
        // Half a second at 3 units a second gives 1.5.
        Assert.Equal(1.5f, camera.Transform.Position.X, 1);
        // The point where Look stands is in the middle of the picture, so the camera has turned
        // towards it while moving sideways.
        Assert.Equal(0.5f, camera.WorldToViewport(new Vector3(0, 0, -10)).X, 3);
        var second = GameCameraAniControl.CreateCameraAnim("way_02", null);
        // Longer than the clip: the second has stopped, and the camera rests at its end, 3 x 1 =
        // 3, instead of jumping back.
        _player.Seconds(1.2);
        Assert.Equal((true, false), (first.IsDestroyed, second.IsPlaying));
        Assert.Equal(3, camera.Transform.Position.X, 4);
        // The clip is held by the static control, so it is cleared here and not left to the next
        // test.
        GameCameraAniControl.ClearCameraAnim();
    }

    [Fact]
    public void Whoever_never_wants_to_be_asked_again_is_not()
    {
        var popup = LumoMainController.ShowPopup<GameRateUsPopup>(GameRateUsPopup.TemplatePath)!;
        _player.Seconds(1);
        void Click(string key) => popup.m_ScaleParent.FindBelow(key)!.Get<LumoUINormalButton>()!.OnButtonClick();
        // Each click turns the mark over. After two it is off, and the third turns it on again.
        Click("AskMe");
        Click("AskMe");
        Assert.False(popup.m_AskTrue.ActiveSelf);
        Click("AskMe");
        // The mark alone stores nothing; the choice reaches the service when the popup is left
        // with Later.
        Assert.False(The<IRateUsService>().NeverShow);
        Click("Later");
        _player.Seconds(1);
        Assert.Equal((true, false), (The<IRateUsService>().NeverShow, LumoMainController.isPopupShowing));
    }

    [Fact]
    public void The_sound_button_shows_whether_there_is_sound()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var (on, off) = (Resources.Load<Sprite>("sound-on"), Resources.Load<Sprite>("sound-off"));
        // The image and both sprites are set while the component is being added, so that they are
        // there when it first picks its picture in the frames below.
        var button = new SceneObject("Sound", canvas).Add<GameSoundButton>(b => (b._iconImage, b._onSprite, b._offSprite) = (b.Object.Add<Image>(), on, off));
        _player.Frames(2);
        Assert.Equal(on, button._iconImage.Sprite);
        button.OnButtonClick();
        Assert.Equal((false, off), (LumoAudio.IsOn, button._iconImage.Sprite));
        // The sound is switched without the button here, so the button has to be told to look
        // again.
        LumoAudio.SetIsOn(true);
        button.UpdateSprite();
        Assert.Equal(on, button._iconImage.Sprite);
    }

    [Fact]
    public void A_panel_takes_the_part_of_the_screen_that_it_is_given()
    {
        var bounds = new SceneObject("Panel").Add<CanvasBounds>(static b => b.panel = InterfaceRect.For(b.Object));
        // Only the third component of the area shrinks, to three quarters. The ratio follows it,
        // while the upper anchor stays at 1.
        bounds.ApplySafeArea(CanvasBounds.GetSafeArea() * new Vector4(1, 1, 0.75f, 1));
        Assert.Equal((0.75f, 1f), (bounds.GetLandscapeRatio(), bounds.panel.AnchorMax.Y));
    }

    [Fact]
    public void The_scene_list_leads_into_a_scene()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var list = new SceneObject("Scenes", canvas).Add<DropDown>();
        list.Object.Add<SimpleSceneSwitcher>();
        // The switcher fills the list only once frames run.
        _player.Frames(2);
        Assert.Equal("None", list.Options[0]);
        Assert.DoesNotContain("Map", list.Options);
        // Choosing an entry is enough to start the change of scene; there is no further button.
        // IndexOf keeps the test independent of the order of the list.
        list.Value = list.Options.IndexOf("Spa");
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "Spa", 10));
    }
}
