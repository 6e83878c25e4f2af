/*
 * Checks how modals stack, wait, cover each other and end in a started game. A test wraps a
 * template name or an existing panel in an AppModalHandle and gives it to the modality manager;
 * isOverriding covers the current modal at once, otherwise the new one waits. Seen reads the
 * result from the modals canvas, and a handle's CloseCompleteEvent tells of its end. Several tests
 * call the manager again from inside such events, so its state has to hold up in the middle of a
 * change.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Tests;

public sealed class ModalTests() : StartedGame<OneScene>(Register)
{
    private static IModalityManager Modals => LumoRoot.GetInstance<IModalityManager>();

    private static void Register()
    {
        OneScene.Register();
        // Each root is named after its letter, because Seen reports object names.
        foreach (var name in new[] { "A", "B", "C" })
            Recipes.Register(name, () =>
            {
                var root = new SceneObject(name);
                root.Add<AppModalView>();
                root.Add<BaseModalView>();
                return root;
            });
        // F has a recipe that throws, while X, used in the steps below, has none. Both must count
        // as ended and let the next modal in.
        Recipes.Register("F", static () => throw new InvalidOperationException("F is meant to fail"));
    }

    /// <summary>Letters open modals, F fails: plain ones wait, "+" covers, "*" covers and leaves the old one visible, "-" has no mask; "&lt;" is the back key, "!" closes all.</summary>
    [Theory]
    [InlineData("A +B +C", "C mask")]
    [InlineData("A +B +C <", "B mask")]
    [InlineData("A +B +C < < <", "")]
    [InlineData("A B +C <", "A mask")]
    [InlineData("A B +C < <", "B mask")]
    [InlineData("A *B", "A B mask")]
    [InlineData("A *B <", "A mask")]
    [InlineData("-A +B", "B")]
    [InlineData("A X B <", "B mask")]
    [InlineData("X", "")]
    [InlineData("F", "")]
    [InlineData("A +F", "A mask")]
    [InlineData("A F B <", "B mask")]
    [InlineData("A +B C !", "")]
    public void Modals_cover_each_other_or_wait_under_one_mask(string steps, string seen)
    {
        // "A B +C <" shows the difference between waiting and covering: B waits behind A, C covers
        // A, and the back key brings A back, not B. A second "<" ends A, and only then does B
        // open.
        var (asked, ended) = (0, 0);
        foreach (var step in steps.Split(' '))
        {
            if (step == "<") Player.Back();
            else if (step == "!") Modals.CloseAllModals();
            else
            {
                asked++;
                // The last character is the name and the first one the manner: "*B" opens B
                // covering and stacked, "-A" opens A without a mask. A plain "B" starts with its
                // own letter and therefore waits.
                var modal = new AppModalHandle(step[^1..], step[0] == '-' ? IModalMaskType.NonMasked : IModalMaskType.Masked);
                modal.CloseCompleteEvent += _ => ended++;
                Modals.Add(modal, isOverriding: step[0] is '+' or '*', isStacking: step[0] == '*');
            }
        }
        Player.Frames(1);
        Assert.Equal(seen, Seen());
        Assert.Equal(seen.Length > 0, LumoMainController.isPopupShowing);
        // With nothing left on the screen, each modal asked for must have told its end once,
        // including those that failed or were still waiting. While something is shown the counts
        // may differ, so they aren't compared.
        if (seen.Length == 0) Assert.Equal(asked, ended);
    }

    private static string Seen()
    {
        var canvas = SceneObject.FindFirst<ModalsCanvas>()!.Object;
        var names = Enumerable.Range(0, canvas.ChildCount).Select(canvas.Child).Where(o => o.ActiveSelf).Select(o => o.Name == "Mask" ? "mask" : o.Name);
        // Ordinal order puts capitals before small letters, so "mask" comes after the modals'
        // names whatever their order on the canvas.
        return string.Join(" ", names.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_modal_that_opens_another_one_as_it_ends_loses_neither()
    {
        var first = new AppModalHandle("A");
        // The end of A asks for B while the manager is still busy with whatever ended A.
        first.CloseCompleteEvent += _ => Modals.Add(new AppModalHandle("B"), isOverriding: true, isStacking: false);
        Modals.Add(first, isOverriding: true, isStacking: false);
        // Its closing takes time, so it is hidden on its way out.
        first.AppModalView!.State = AppModalView.States.Closing;
        // A ends during this call and its handler adds B in the middle of it. C must still come
        // out in front, with B kept below until the back key closes C.
        Modals.Add(new AppModalHandle("C"), isOverriding: true, isStacking: false);
        Assert.Equal("C mask", Seen());
        Player.Back();
        Assert.Equal("B mask", Seen());
        Player.Back();
        Assert.Equal("", Seen());

        var covered = new AppModalHandle("A");
        covered.CloseCompleteEvent += _ => Modals.Add(new AppModalHandle("B"), isOverriding: true, isStacking: false);
        Modals.Add(covered, isOverriding: true, isStacking: false);
        Modals.Add(new AppModalHandle("C"), isOverriding: true, isStacking: false);
        // A is covered by C when everything is closed. B is asked for during the clearing and must
        // survive it, since it didn't belong to what was to be closed.
        Modals.CloseAllModals();
        Assert.Equal("B mask", Seen());
        Player.Back();
        Assert.Equal("", Seen());
    }

    [Theory]
    [InlineData("closes it")]
    [InlineData("closes all")]
    [InlineData("opens one that fails")]
    public void Whoever_hears_of_a_modals_end_may_do_what_he_likes(string answer)
    {
        // This modal is an object that already stands in the scene under a parent of its own, not
        // a template made for the occasion.
        var (ended, panel) = (0, new SceneObject("Panel", new SceneObject("Place")));
        panel.Add<AppModalView>();
        panel.Add<BaseModalView>();
        var modal = new AppModalHandle(panel);
        // Each answer calls back into the modal or the manager before the closing has finished.
        modal.CloseCompleteEvent += _ =>
        {
            ended++;
            if (answer == "closes it") modal.Close();
            else if (answer == "closes all") Modals.CloseAllModals();
            else Modals.Add(new AppModalHandle("F"), isOverriding: false, isStacking: true);
        };
        Modals.Add(modal, isOverriding: true, isStacking: false);
        Player.Back();
        // The count of 1 shows that closing again from the handler doesn't announce the end twice,
        // and the panel is left switched off.
        Assert.Equal(("", false, 1), (Seen(), panel.ActiveSelf, ended));
    }

    [Theory]
    [InlineData("before it opens")]
    [InlineData("as it opens")]
    [InlineData("when it is open")]
    public void A_modal_closed_by_who_hears_of_its_opening_can_be_used_again(string moment)
    {
        var panel = new SceneObject("Panel", new SceneObject("Place"));
        var view = panel.Add<AppModalView>();
        panel.Add<BaseModalView>();
        // The first round closes the panel while it opens, the second opens the same panel with a
        // new handle and leaves it open, to show that nothing of the first was left behind.
        foreach (var closes in new[] { true, false })
        {
            var handle = new AppModalHandle(panel);
            // Each round has its own copy of this function with its own value of closes; in the
            // second round it does nothing.
            void Close()
            {
                if (closes) view.Close();
            }
            if (moment == "before it opens") handle.OpenHandlerEvent += Close;
            else if (moment == "as it opens") view.OpenEvent += Close;
            else view.OpenCompleteEvent += Close;
            // A listener that throws mustn't keep the modal from being cleaned up.
            handle.CloseCompleteEvent += static _ => throw new InvalidOperationException("is meant to fail");
            Modals.Add(handle, isOverriding: true, isStacking: false);
            Assert.Equal(closes ? "" : "Panel mask", Seen());
            // The view outlives the round, so the listeners have to go. The first round's function
            // would otherwise close the panel again in the second.
            view.OpenEvent -= Close;
            view.OpenCompleteEvent -= Close;
        }
        Player.Back();
        Assert.Equal("", Seen());
    }

    [Fact]
    public void A_panel_closes_its_modal_at_the_end_of_its_own_clip_or_without_one()
    {
        AnimationClip Clip(string name, params ClipEvent[] events) => new() { Name = name, Length = 0.5f, Pose = static (_, _) => { }, Events = events };
        // The closing clip calls OnCloseAnimationComplete by name at 0.5 seconds, its very end.
        // The modal counts as closed only after that call.
        var clips = new AnimationController()
            .Add(Clip("openPanel")).Add(Clip("closePanel", new ClipEvent(0.5f, nameof(GameModalView.OnCloseAnimationComplete))));
        foreach (var controller in new[] { clips, null })
        {
            var panel = new SceneObject("Panel");
            panel.Add<AppModalView>();
            panel.Add<Animator>(a => a.Controller = controller);
            var view = panel.Add<GameModalView>();
            Modals.Add(new AppModalHandle(panel), isOverriding: true, isStacking: false);
            // One second is longer than the half-second clip, so the opening is over before the
            // panel closes.
            Player.Seconds(1);
            view.Close();
            // With clips the panel is still seen right after Close and goes within the next
            // second; without a controller it is gone at once.
            Assert.Equal(controller is null ? "" : "Panel mask", Seen());
            Player.Seconds(1);
            Assert.Equal("", Seen());
        }
    }

    [Fact]
    public void A_modal_that_was_opened_again_while_it_closed_leaves_the_back_key_alone_once_it_is_closed()
    {
        Modals.Add(new AppModalHandle("A"), isOverriding: true, isStacking: false);
        var panel = new SceneObject("Panel");
        var view = panel.Add<AppModalView>();
        panel.Add<BaseModalView>();
        // The view is opened directly, without a handle. Opening it again in the middle of closing
        // must not leave a second claim on the back key: after one Close, the key has to reach A.
        view.Open();
        view.State = AppModalView.States.Closing;
        view.Open();
        view.Close();
        Player.Back();
        Assert.Equal("", Seen());
    }

    [Theory]
    [InlineData("below", "B mask")]
    [InlineData("in front", "A mask")]
    [InlineData("both", "")]
    public void A_modal_whose_object_goes_keeps_nobody_from_the_game(string which, string seen)
    {
        var panel = new SceneObject("B", new SceneObject("Place"));
        panel.Add<AppModalView>();
        panel.Add<BaseModalView>();
        var (ended, modals) = (0, new[] { new AppModalHandle("A"), new AppModalHandle(panel) });
        // A comes from a template, B is the panel; B covers A.
        foreach (var modal in modals)
        {
            modal.CloseCompleteEvent += _ => ended++;
            Modals.Add(modal, isOverriding: true, isStacking: false);
        }
        // The list is filled here, before anything is destroyed, because a lazy query would ask
        // the handles only afterwards.
        var shown = modals.Select(static modal => modal.AppModalView!.Object).ToList();
        if (which != "in front") SceneObject.Destroy(shown[0]);
        if (which != "below") SceneObject.Destroy(shown[1]);
        // The frame lets the destruction take effect and the manager react to it.
        Player.Frames(1);
        Assert.Equal(seen, Seen());
        Player.Back();
        // Both ends are told once each, whether the object was destroyed or the back key closed
        // it. With "both" nothing is left for the key, and the count is still 2.
        Assert.Equal(("", 2), (Seen(), ended));
    }

    [Fact]
    public void A_modal_that_is_covered_while_it_closes_does_not_come_back()
    {
        var dialogs = LumoRoot.GetInstance<IGeneralDialogService>();
        var pressed = 0;
        dialogs.Show(new GeneralDialogData { buttons = [new BasicDialogButtonData("No"), new DialogButtonData("Yes", () => pressed++)] }, true, false, false);
        Player.Seconds(1);
        var yes = SceneObject.FindFirst<GeneralDialogView>()!.buttonsLayeout.Child(1);
        // The first tap presses "Yes" and begins the closing; the second comes while the dialog is
        // on its way out and must not count, so pressed stays 1.
        Tap(yes);
        Tap(yes);
        // A covers the dialog in the middle of its closing. The dialog is finished then, so the
        // back key leads to an empty screen and not back to it.
        Modals.Add(new AppModalHandle("A"), isOverriding: true, isStacking: false);
        Player.Seconds(1);
        Assert.Equal((1, "A mask"), (pressed, Seen()));
        Player.Back();
        Assert.Equal("", Seen());
    }

    [Fact]
    public void A_tap_beside_a_dialog_closes_it_when_it_says_so()
    {
        var dialogs = LumoRoot.GetInstance<IGeneralDialogService>();
        foreach (var closes in new[] { false, true })
        {
            // The third argument decides whether a tap beside the dialog closes it. The point (5,
            // 5) lies in the corner, outside the dialog.
            dialogs.Show(new GeneralDialogData(), true, closes, false);
            Player.Seconds(1);
            Player.Tap(new Vector2(5, 5));
            Player.Seconds(1);
            Assert.Equal(!closes, LumoMainController.isPopupShowing);
            // Clears the dialog that stayed open in the first round, so the second starts with an
            // empty screen.
            Modals.CloseAllModals();
            Player.Seconds(1);
        }
    }

    [Fact]
    public void The_switches_of_the_settings_mute_music_and_sounds()
    {
        var sound = LumoRoot.GetInstance<SoundManager>();
        LumoMainController.Instance.PauseGame();
        LumoRoot.GetInstance<RequestOpenSettingsSignal>().Dispatch();
        Player.Seconds(1);
        var music = SceneObject.FindFirst<MusicToggleButtonView>()!;
        Tap(music.Object);
        // The values are music muted, other sounds muted, and the music button's off icon shown.
        // Each button changes its own layer only, and a second tap on music undoes the first.
        Assert.Equal((true, false, true), (sound.IsLayerMuted(SoundLayer.Music), sound.IsLayerMuted(SoundLayer.Main), music._OffIcon!.ActiveSelf));
        Tap(SceneObject.FindFirst<SoundToggleButtonView>()!.Object);
        Tap(music.Object);
        Assert.Equal((false, true, false), (sound.IsLayerMuted(SoundLayer.Music), sound.IsLayerMuted(SoundLayer.Main), music._OffIcon!.ActiveSelf));
        Player.Back();
        Player.Seconds(1);
        Assert.False(LumoMainController.isPopupShowing);
    }
}
