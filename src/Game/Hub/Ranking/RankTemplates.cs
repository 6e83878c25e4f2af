/*
 * Builds the object trees of the ranking, of one row and of the name card, and registers each
 * under the name by which its control's Create asks for it. Each maker lays out the children first
 * and then adds the control, whose fields it fills with them. The button names given here are the
 * strings that the controls compare on a click, so both sides must change together. Many sizes and
 * texts are only starting values that the controls set anew from the data.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The ranking, its rows, and the card on which the player writes a name.</summary>
internal static class RankTemplates
{
    public static void Register()
    {
        Recipes.Register("RankPopup", MakeRanking);
        Recipes.Register("rankItem", MakeRow);
        Recipes.Register("nameEdittPopup", MakeNameCard);
    }

    /// <summary>
    /// The caller puts its card into flying and hands that to the control as m_ScaleParent. The
    /// tinted root stays outside, so it keeps still when the name card rises for the keyboard.
    /// </summary>
    private static SceneObject MakeRoot(string name, out SceneObject flying)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        root.Add<AppModalView>();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.25f));
        flying = Ui.Group(root, "Flying");
        return root;
    }

    private static SceneObject MakeRanking()
    {
        var root = MakeRoot("RankPopup", out var flying);
        // The trophy on the desk.
        var start = Ui.Place(root, "Start", 330, 104, 0, 0).Pin(0.5f, 0);
        // Flies up behind the trophy and falls beside the list: no paper hides a face or a number.
        var confetti = Ui.Place(flying, "Confetti", 0, 250, 0, 0);
        confetti.Add<ConfettiBurst>(static c => (c.count, c.speed) = (90, 1000));
        // Stays off until ShowNews finds that the player has risen.
        confetti.SetActive(false);
        var panel = Ui.Card(flying, "panel-blush", 0, -34, 986, 660).Object;
        // Seven whole rows, the player's in the middle.
        var window = Ui.Place(panel, "Window", 0, -18, 986, RankItemControl.Pitch * 7 + 2 * RankPopupControl.End);
        window.Add<Mask>();
        window.Add<Image>(static i => i.Color = Color.Clear);
        var list = Ui.Place(window, "List", 0, 0, 950, 100).Pin(0.5f, 1);
        // Hung by its upper edge, the list grows downward when InitRankItemList replaces the
        // height of 100, and a scroll position of 0 shows the first row.
        list.Rect!.Pivot = new Vector2(0.5f, 1);
        // Rows measure their depth from here, so ScrollFor and OnAfterFrame add End again: rank 1
        // at depth 48 lies 68 below the list's top.
        var grid = Ui.Place(list, "Grid", 0, -RankPopupControl.End, 950, 0).Pin(0.5f, 1);
        var scroll = window.Add<ScrollView>(s => (s.Content, s.Window) = (list, window));
        Ui.Picture(panel, "trophy", 0, 326, 112, 112);
        var close = Ui.Round(panel, "popup_close_rank", "round-sky", "back", 50, -22, 100).Object.Pin(0, 1);
        MedalTemplates.AddButtons(panel);
        // In the rows' free middle, between names and numbers.
        var landing = Ui.Place(flying, "Landing", 0, 0, 0, 0);
        Ui.Place(landing, "Confetti", 10, 0, 0, 0).Add<ConfettiBurst>(static c => (c.count, c.speed, c.width, c.spread) = (44, 480, 170, 0.25f));
        // ShowRankAnim moves it to the player's row before switching it on.
        landing.SetActive(false);
        return root.Add<RankPopupControl>(r =>
        {
            (r.m_ScaleParent, r.m_PopupKey, r.startPos) = (flying, "RankPopup", start);
            (r.scroll, r.grid, r.closeButton) = (scroll, grid, close);
            (r.rankUpEffect, r.landingEffect) = (confetti, landing);
        }).Object;
    }

    private static SceneObject MakeRow()
    {
        var root = new SceneObject("rankItem");
        InterfaceRect.For(root).Size = new Vector2(890, 76);
        // PlaceOf counts downward from the top of the grid, so the row must hang from there.
        root.Pin(0.5f, 1);
        var face = Ui.Picture(root, "bg_02", 0, 0, 890, 66);
        // Medal and number share one place, as UpdateIndex shows the medal for ranks 1 to 3 and
        // the number from 4 on.
        var medal = Ui.Picture(root, "rank_1", -388, 0, 74, 74);
        var rank = Ui.Label(root, "", -388, 0, 80, 44, 32);
        var head = Ui.Picture(root, "avatar/head_01", -296, 0, 68, 68);
        var name = Ui.Label(root, "", -106, 0, 260, 44, 28);
        (name.Align, name.HasMarks) = (Align.Left, false);
        var button = Ui.Place(root, "NameButton", -76, 0, 360, 76);
        button.Add<Image>(static i => i.Color = Color.Clear);
        button.Add<LumoUINormalButton>(static b => b.ButtonKey = "setRoleName");
        // UpdateMainName sets its distance from the button's left edge. A name of the full 260
        // puts it at 292, and with its width of 50 it ends at 342, still inside the 360.
        var pencil = Ui.Picture(button, "pencil", 0, 0, 50, 50).Object.Pin(0, 0.5f);
        pencil.Rect!.Pivot = new Vector2(0, 0.5f);
        Ui.Picture(root, "rosette", 190, -2, 62, 62);
        var level = Ui.Label(root, "", 190, 4, 40, 28, 20);
        var heart = Ui.Picture(root, "heart", 284, 1, 48, 48);
        var score = Ui.Label(root, "", 366, 0, 96, 44, 28);
        // Create calls SetData at once, which writes to nearly all of these, so none may be left
        // out.
        return root.Add<RankItemControl>(r =>
        {
            (r.look, r.background, r.roleIcon, r.medal, r.rankText) = (root.Add<CanvasGroup>(), face, head, medal, rank);
            (r.roleName, r.levelText, r.scoreText, r.heart) = (name, level, score, heart);
            (r.nameButton, r.pencil) = (button, pencil);
        }).Object;
    }

    private static SceneObject MakeNameCard()
    {
        var root = MakeRoot("nameEdittPopup", out var flying);
        var panel = Ui.Card(flying, "panel-cream", 0, 0, 720, 330).Object;
        Ui.Picture(panel, "avatar/player", 0, 156, 150, 150);
        var title = Ui.Caption(panel, "txt_name", 0, 52, 600, 44, 32);
        title.SmallestSize = 20;
        var field = Ui.Card(panel, "card-white", -10, -48, 480, 100).Object;
        var typed = Ui.Label(field, "", 0, 0, 430, 56, 40);
        var pencil = Ui.Picture(field, "pencil", 0, 0, 64, 64).Object;
        var input = field.Add<TextInput>(i => (i.Label, i.Placeholder, i.MaxLength) = (typed, pencil, 14));
        var close = Ui.Round(panel, "editName_close", "round-sky", "back", 14, -14, 96).Object.Pin(0, 1);
        var save = Ui.Round(panel, "saveName", "round-mint", "ok", -16, 16, 124);
        save.Object.Pin(1, 0);
        // As a child of the save button it covers it exactly and goes where it goes. ShowButton
        // switches it together with the button's handleClick.
        var grey = Ui.Card(save.Object, "round-mint-disabled", 0, 0, 124, 124).Object;
        Ui.Picture(grey, "ok", 0, 3, 72, 72).Color = Color.White.WithAlpha(0.45f);
        grey.Add<NotYetButton>(static b => b.isRound = true);
        return root.Add<RoleNameSetPopupView>(n =>
        {
            (n.m_ScaleParent, n.m_PopupKey) = (flying, "nameEdit");
            (n.inputFieldName, n.saveButton, n.vButtonGrey, n.closeButton) = (input, save, grey, close);
        }).Object;
    }
}
