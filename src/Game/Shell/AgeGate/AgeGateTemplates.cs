using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Kit;

namespace Game.Shell;

/// <summary>The wheel on which the player turns to the own age, below a cake with candles.</summary>
internal static class AgeGateTemplates
{
    private const string Item = "AgeGateItem";
    private const float Width = 220, Height = 300;

    public static void Register()
    {
        Recipes.Register(LumoGcGpgsService.AgeGatePopup, MakePopup);
        Recipes.Register(Item, MakeItem);
    }

    private static SceneObject MakePopup() => Ui.Popup<GameAgeGateManagerView>(LumoGcGpgsService.AgeGatePopup, 760, 560, "", static (popup, panel) =>
    {
        Ui.Picture(panel, "age/cake", -210, 56, 290, 242);
        // The drawn wheel only shades its upper and lower edge.
        Ui.Picture(panel, "card-white", 90, 56, Width + 16, Height + 16).Color = Color.Hex("#9C7FD6");
        var wheel = Ui.Card(panel, "age/wheel", 90, 56, Width, Height).Object;
        wheel.Add<GameAgeGateDragView>(static d => d.enableClick = false);
        var window = Ui.Group(wheel, "Window");
        window.Add<Mask>();
        var ages = Ui.Place(window, "Ages", 0, 0, 0, 0);
        Ui.Picture(wheel, "age/window", 0, 0, Width + 24, 84);
        var up = Ui.Round(panel, "AgeGateUp", "round-sky", "back", 270, 122, 104);
        var down = Ui.Round(panel, "AgeGateDown", "round-sky", "back", 270, -10, 104);
        up.clickAudio = down.clickAudio = GameAudioId.button_click_02;
        up.Object.Child(0).Transform.LocalEuler = new Vector3(0, 0, -90);
        down.Object.Child(0).Transform.LocalEuler = new Vector3(0, 0, 90);
        var ok = Ui.Round(panel, "AgeGateOK", "round-mint", "ok", 90, -188, 116).Object;
        var cover = Ui.Card(ok, "round-mint-disabled", 0, 0, 116, 116).Object;
        Ui.Picture(cover, "ok", 0, 3, 72, 72).Color = Color.White.WithAlpha(0.45f);
        (popup.minAge, popup.itemTemplate, popup.imageBgUI) = (1, Item, wheel);
        (popup.scrollRect, popup.dragRolerTrans) = (ages, Ui.Place(window, "Roller", 0, 0, 0, 0));
        (popup.disableOkButton, popup.m_SkipButton) = (cover, Ui.Round(panel, "age_skip", "round-lilac", "close", 270, -188, 88).Object);
    }, isClosable: false);

    private static SceneObject MakeItem()
    {
        var root = new SceneObject(Item);
        InterfaceRect.For(root).Size = new Vector2(Width, 60);
        root.Add<Image>(static i => i.Color = Color.Clear);
        Ui.Label(root, "", 0, 0, 120, 56, 44);
        return root.Add<GameAgeGateDragView>().Object;
    }
}
