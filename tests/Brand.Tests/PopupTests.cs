using Engine;
using Lumora.App;
using Zelvora.Contexts;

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

    private sealed class Noted : LumoGenericPopupBase
    {
        /// <summary>Without its base's: the pop-up can be closed all the same.</summary>
        protected override void AddListeners() { }
    }
}
