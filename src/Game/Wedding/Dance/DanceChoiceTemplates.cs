/*
 * Builds in code the object trees for the questions of style and dancers, and enters them in
 * Recipes under the template paths of their views. Both screens start from MakeRoot: the corner
 * buttons hang on the root itself, while the choices go into the cards group that the view gets as
 * m_ScaleParent. A group of dancers is a recipe of its own, apart from the list that has cells of
 * its size. MakeNews hangs the state component on styles and groups, and DanceMoveTemplates uses
 * it for moves.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The questions before a dance: which style, and who dances.</summary>
internal static class DanceChoiceTemplates
{
    /// <summary>
    /// Size of a group's card and of a cell in the list alike, so both change together.
    /// </summary>
    private static readonly Vector2 GroupSize = new(378, 352);

    public static void Register()
    {
        Recipes.Register(WeddingSelectTypeView.TemplatePath, MakeStyles);
        Recipes.Register(WeddingSelectDancerView.TemplatePath, MakeDancers);
        Recipes.Register(WeddingSelectDancerItem.TemplatePath, MakeGroup);
        // MakeNews loads NewsHop by this same path and counts on getting something.
        Recipes.Register(NewsHop.TemplatePath, NewsHop.MakeTemplate);
    }

    /// <summary>All are open whatever their day, so nothing that looks like a lock lies on what is new.</summary>
    public static DancerButtonState MakeNews(SceneObject button, SceneObject picture)
    {
        var place = Ui.Place(button, "News", 0, 0, 10, 10);
        var label = Ui.Place(place, "Day", 0, 0, 10, 10);
        // One hidden object serves as both label and lock, so the component has its references and
        // nothing shows.
        label.SetActive(false);
        return place.Add<DancerButtonState>(s =>
            (s.m_LevelLabel, s.m_LevelShowObj, s.picture, s.m_EffectTemplates) = (label, label, picture, Resources.Load<SceneObject>(NewsHop.TemplatePath)!));
    }

    private static SceneObject MakeRoot(string name, out SceneObject cards)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        cards = Ui.Group(root, "Cards");
        return root;
    }

    private static SceneObject MakeStyles()
    {
        var root = MakeRoot("Style", out var cards);
        Ui.Round(root, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Wedding_Popup_Close).Object.Pin(0, 1);
        var classical = MakeStyle(cards, WeddingStepType.Classical, -222, 1);
        var modern = MakeStyle(cards, WeddingStepType.Modern, 222, 2);
        classical.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dance_type);
        // Made after both cards, to lie over them; one mark serves both styles. Its offset of 168,
        // -204 is near the lower right corner of a card of 410 by 481.
        var sign = Ui.Place(cards, "Chosen", 0, 0, 10, 10);
        Ui.DoneMark(sign, 168, -204, 96);
        return root.Add<WeddingSelectTypeView>(v =>
            (v.m_ScaleParent, v.m_SelectedSign, v._item2LevelLock) = (cards, sign, modern.m_ButtonState!.m_LevelShowObj!)).Object;
    }

    private static WeddingSelectTypeItem MakeStyle(SceneObject cards, WeddingStepType type, float x, int day)
    {
        // GetName is part of the picture's path, so another style needs a picture of that name
        // under "choose".
        var button = Ui.Button<WeddingSelectTypeItem>(cards, type.ToString(), $"choose/style_{type.GetName()}", x, 0, 410, 481);
        button.pressScale = 1.04f;
        (button.m_type, button._lockType, button._lockLeve) = (type, LumoLockType.Level, day);
        // The card has no separate icon, so the whole button is the picture here; MakeGroup passes
        // only its icon.
        button.m_ButtonState = MakeNews(button.Object, button.Object);
        return button;
    }

    private static SceneObject MakeDancers()
    {
        var root = MakeRoot("Dancers", out var cards);
        Ui.Round(root, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Wedding_Popup_Back).Object.Pin(0, 1);
        Ui.Round(root, "", "round-sky", "home", -74, -74, 96).WithId(LumoUIButtonID.Wedding_Popup_Close).Object.Pin(1, 1);
        var list = Ui.Shelf(cards, 0, -16, 944, GroupSize.Y + 40, GroupSize);
        var rest = Ui.Place(cards, "News rest here", 270, 0, 10, 10);
        // A group is below it, whether they stand in one row or in two.
        Ui.Place(cards, "Spot", -22, 60, 10, 10).Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dance_dancer);
        return root.Add<WeddingSelectDancerView>(v => (v.m_ScaleParent, v.m_ScrollControl, v.m_LevelTrans) = (cards, list, rest)).Object;
    }

    private static SceneObject MakeGroup()
    {
        var root = new SceneObject("Group");
        InterfaceRect.For(root).Size = GroupSize;
        var paper = Ui.Card(root, "card-white", 0, 0, GroupSize.X, GroupSize.Y);
        var sign = Ui.Picture(root, "card-white-selected", 0, 0, GroupSize.X, GroupSize.Y).Object;
        // Reaches from -94 to 160, which leaves 13 above the title, whose upper edge is at -107.
        var icon = Ui.Picture(root, "sprite/icon_classical01", 0, 33, 346, 254);
        var title = Ui.Label(root, "", 0, -135, 330, 56, 34);
        var news = MakeNews(root, icon.Object);
        var tick = Ui.DoneMark(root, 148, -132, 84);
        return root.Add<WeddingSelectDancerItem>(i =>
        {
            (i.m_MainImage, i.m_SelectSign, i.tick, i.m_Icon, i.m_TextTittle, i.m_ButtonState) = (paper, sign, tick, icon, title, news);
            (i.m_EnableMove, i.pressScale) = (false, 1.04f);
        }).Object;
    }
}
