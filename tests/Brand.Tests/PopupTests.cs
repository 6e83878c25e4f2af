using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.Tests;

public sealed class PopupTests() : StartedGame<OneScene>(Register)
{
    private static void Register()
    {
        OneScene.Register();
        foreach (var name in new[] { "Album", "Pause" })
            Recipes.Register(name, () =>
            {
                var root = new SceneObject(name);
                root.Add<AppModalView>();
                root.Add<Noted>(p => (p.m_PopupKey, p.m_ScaleParent) = (name, new SceneObject("Content", root)));
                return root;
            });
    }

    [Fact]
    public void The_back_key_closes_the_newest_once_also_while_the_game_stands_still()
    {
        var heard = new List<string>();
        LumoRoot.GetInstance<LumoPopupShowSignal>().AddListener(key => heard.Add($"{key} shows"));
        LumoRoot.GetInstance<LumoPopupClosedSignal>().AddListener(key => heard.Add($"{key} closed"));
        LumoMainController.Instance.PauseGame();
        LumoMainController.ShowPopup("Album");
        Player.Seconds(1);
        LumoMainController.ShowPopup<Noted>("Pause")!.onClose = () => heard.Add("told");
        Player.Seconds(1);
        Player.Back();
        Player.Back();
        Player.Seconds(1);
        Assert.Equal(["Album shows", "Pause shows", "Pause closed", "told"], heard);
        Assert.Equal("Album", SceneObject.FindFirst<Noted>()!.Name);

        LumoMainController.Instance.SetTouchEnable(false);
        Player.Back();
        Player.Seconds(1);
        Assert.True(LumoMainController.isPopupShowing);
        LumoMainController.Instance.SetTouchEnable(true);
        Player.Back();
        Player.Seconds(1);
        Assert.False(LumoMainController.isPopupShowing);
        Assert.False(Host.QuitAsked);
    }

    [Fact]
    public void A_dialog_over_a_pop_up_keeps_the_back_key_from_it()
    {
        LumoMainController.ShowPopup("Album");
        Player.Seconds(1);
        foreach (var stacked in new[] { false, true })
        {
            var dialog = LumoRoot.GetInstance<IGeneralDialogService>().Show(new GeneralDialogData(), isOverriding: true, isCloseOnOutSideTap: false, stacked)!;
            Player.Seconds(1);
            Player.Back();
            Player.Seconds(1);
            Assert.Equal(AppModalView.States.Open, dialog.AppModalView!.State);
            dialog.Close();
            Player.Seconds(1);
            Assert.NotNull(SceneObject.FindFirst<Noted>());
        }
        Player.Back();
        Player.Seconds(1);
        Assert.False(LumoMainController.isPopupShowing);
    }

    /// <summary>Closed in the background the first time, which must not hide or bar it the second time.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pop_up_that_is_used_again_shows_and_closes_as_a_new_one(bool isPooled)
    {
        var pool = LumoRoot.GetInstance<ObjectPool>();
        var modals = LumoRoot.GetInstance<IModalityManager>();
        if (isPooled) pool.AddToPool("Album", 1);
        var place = new SceneObject("Place");
        var existing = SceneObject.Instantiate(Resources.Load<SceneObject>("Album")!, place);
        existing.SetActive(false);
        var used = new HashSet<SceneObject>();
        foreach (var inBackground in new[] { true, false, false })
        {
            var handle = isPooled ? new AppModalHandle("Album") : new AppModalHandle(existing);
            modals.Add(handle, isOverriding: true, isStacking: false);
            var popup = handle.AppModalView!.Object;
            used.Add(popup);
            Player.Seconds(1);
            Assert.Equal((true, 1f), (popup.ActiveInHierarchy, popup.Get<Noted>()!.m_ScaleParent.Transform.LocalScale.X));
            if (inBackground)
            {
                LumoMainController.ShowPopup("Pause");
                Player.Seconds(1);
                modals.CloseAllModals();
            }
            else Player.Back();
            Player.Seconds(1);
            Assert.Equal((false, false), (popup.ActiveSelf, LumoMainController.isPopupShowing));
            if (!isPooled) Assert.Same(place, existing.Parent);
        }
        Assert.Single(used);
    }

    [Theory]
    [InlineData("by its cross", "")]
    [InlineData("at once", "")]
    [InlineData("with all others", "")]
    [InlineData("by its cross", "ShowPopup")]
    [InlineData("by its cross", "ClosePopup")]
    [InlineData("by its cross", "onClose")]
    public void One_that_is_closed_in_the_moment_it_opens_is_gone_whatever_fails(string how, string failing)
    {
        for (var i = 0; i < 2; i++)
        {
            var popup = LumoMainController.ShowPopup<Noted>("Album")!;
            popup.Failing = failing;
            popup.onClose = () => popup.Fail("onClose");
            if (how == "by its cross") popup.CloseBtnClick();
            else if (how == "at once") popup.ClosePopup();
            else LumoRoot.GetInstance<LumoRemovePopupSignal>().Dispatch();
            Player.Seconds(1);
            Assert.Equal((false, true), (LumoMainController.isPopupShowing, LumoMainController.Instance.TouchEnable));
        }
    }

    [Fact]
    public void An_alert_that_is_used_again_asks_anew_whatever_came_of_its_last_answer()
    {
        LumoRoot.GetInstance<ObjectPool>().AddToPool(SimpleAlertView.TemplatePath, 1);
        var answers = new List<string>();
        foreach (var second in new[] { "", "no", "" })
        {
            SimpleAlertView.Show("", "", "yes", second, text =>
            {
                answers.Add(text);
                throw new InvalidOperationException("The answer is meant to fail");
            });
            Player.Seconds(1);
            Assert.Equal(second.Length > 0, SceneObject.FindFirst<SimpleAlertView>()!.otherButtonText.Object.ActiveInHierarchy);
            Player.Back();
            Player.Seconds(1);
            Assert.False(LumoMainController.isPopupShowing);
        }
        Assert.Equal(["yes", "no", "yes"], answers);
        Player.Back();
        Assert.True(Host.QuitAsked);
    }

    [Fact]
    public void A_flying_pop_up_blocks_touch_while_it_flies_and_tells_its_news_when_it_is_seen()
    {
        Recipes.Register("Flying", static () =>
        {
            var root = new SceneObject("Flying");
            root.Add<AppModalView>();
            root.Add<Flying>(p => (p.m_ScaleParent, p.startPos) = (new SceneObject("Content", root), new SceneObject("Start", root)));
            return root;
        });
        var popup = LumoMainController.ShowPopup<Flying>("Flying")!;
        Player.Seconds(0.2);
        Assert.False(LumoMainController.Instance.TouchEnable);
        LumoMainController.ShowPopup("Pause");
        Player.Seconds(1);
        Assert.Equal((true, 0), (LumoMainController.Instance.TouchEnable, popup.Told));
        Player.Back();
        Player.Seconds(1);
        Assert.Equal(1, popup.Told);
        Player.Back();
        Player.Seconds(0.2);
        Assert.False(LumoMainController.Instance.TouchEnable);
        Player.Seconds(1);
        Assert.Equal((false, true), (LumoMainController.isPopupShowing, LumoMainController.Instance.TouchEnable));
    }

    /// <summary>Pop-ups, modals with clips and plain ones, new and used again, at all moments of their movements.</summary>
    [Fact]
    public void Whatever_opens_and_closes_in_whatever_order_the_game_can_be_played_afterwards()
    {
        var modals = LumoRoot.GetInstance<IModalityManager>();
        LumoRoot.GetInstance<ObjectPool>().AddToPool("Pause", 2);
        // A scene that there isn't: the back key must not end the game between two pop-ups.
        SceneObject.FindFirst<LumoGenericSceneBase>()!.BackSceneID = LumoSceneID.Spa;
        for (var seed = 0; seed < 150; seed++)
        {
            var random = new Random(seed);
            var steps = new List<string>();
            for (var i = 0; i < 12; i++)
            {
                var popups = SceneObject.FindAll<Noted>();
                var step = random.Next(10);
                steps.Add($"{step}");
                if (step < 2) modals.Add(new AppModalHandle(step == 0 ? "Album" : "Pause"), random.Next(2) == 0, random.Next(2) == 0);
                else if (step == 2) LumoRoot.GetInstance<IGeneralDialogService>().Show(new GeneralDialogData(), random.Next(2) == 0, true, random.Next(2) == 0);
                else if (step == 3) LumoRoot.GetInstance<RequestOpenSettingsSignal>().Dispatch();
                else if (step == 4 && popups.Count > 0) popups[random.Next(popups.Count)].CloseBtnClick();
                else if (step == 5 && popups.Count > 0) popups[random.Next(popups.Count)].ClosePopup();
                else if (step == 6 && LumoMainController.isPopupShowing) Player.Back();
                else if (step == 7 && random.Next(3) == 0) modals.CloseAllModals();
                else if (step == 8) Player.Tap(new Vector2(5, 5));
                else Player.Frames(random.Next(20));
            }
            for (var i = 0; i < 20 && LumoMainController.isPopupShowing; i++)
            {
                Player.Back();
                Player.Seconds(0.7);
                Player.Tap(new Vector2(5, 5));
                Player.Seconds(0.7);
            }
            Player.Seconds(0.7);
            Assert.True(!LumoMainController.isPopupShowing && LumoMainController.Instance.TouchEnable, $"{seed}: {string.Join(" ", steps)} {modals.ModalName}");
            var canvas = SceneObject.FindFirst<ModalsCanvas>()!.Object;
            Assert.DoesNotContain(Enumerable.Range(0, canvas.ChildCount).Select(canvas.Child), static o => o.ActiveSelf);
        }
    }

    private sealed class Flying : FlyingPopup
    {
        public int Told { get; private set; }

        protected override IEnumerator ShowNews()
        {
            Told++;
            yield return null;
        }
    }

    private sealed class Noted : LumoGenericPopupBase
    {
        public string Failing { get; set; } = "";

        public void Fail(string part)
        {
            if (Failing == part) throw new InvalidOperationException($"{part} is meant to fail");
        }

        protected override void ShowPopup()
        {
            Fail("ShowPopup");
            base.ShowPopup();
        }

        public override void ClosePopup()
        {
            Fail("ClosePopup");
            base.ClosePopup();
        }

        /// <summary>Without its base's: the pop-up can be closed all the same.</summary>
        protected override void AddListeners() { }
    }
}
