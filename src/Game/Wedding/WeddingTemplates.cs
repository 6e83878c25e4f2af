/*
 * Builds the panels that show a wedding's result out of code and registers each builder under a
 * recipe name. A builder first makes the scene objects, then adds the controlling component to the
 * root in a callback that puts the finished parts into its fields, and returns the root. The names
 * given to Register and the fields filled here are the link to the components, so both have to
 * change together.
 */
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The panels that show how a wedding went.</summary>
internal static class WeddingTemplates
{
    public static void Register()
    {
        Recipes.Register("wedding_result_manager", static () =>
        {
            var root = Filling("wedding_result_manager");
            var shade = Ui.Group(root, "Shade");
            shade.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Ui.Plum.WithAlpha(0.35f), true));
            var popups = Ui.Group(root, "Popups");
            return root.Add<WeddingResultManager>(m => m.m_PopupRoot = popups).Object;
        });
        Recipes.Register("wedding_popup_result", MakeResult);
        Recipes.Register("wedding_result_item", MakeRow);
    }

    private static SceneObject Filling(string name)
    {
        var root = new SceneObject(name);
        // With anchors at 0 and 1, a size of 0 adds nothing to the parent's own, so the panel
        // covers it exactly.
        var rect = InterfaceRect.For(root);
        (rect.AnchorMin, rect.AnchorMax, rect.Size) = (new(0), new(1), new(0));
        return root;
    }

    private static SceneObject MakeResult()
    {
        var root = Filling("wedding_popup_result");
        var panel = Ui.Card(root, "panel-cream", 0, 0, 940, 700).Object;
        var groom = Head(panel, -330);
        var bride = Head(panel, 330);
        var title = Ui.Place(panel, "Rating", 0, 214, 420, 210);
        var rating = Ui.Picture(title, "rating_good", 0, 26, 176, 176);
        var word = Ui.Label(title, "", 0, -84, 420, 56, 44);
        // The rating starts hidden; the score control below is given the group together with its
        // picture and word.
        title.SetActive(false);

        var rows = Ui.Place(panel, "Rows", 0, -62, 840, 270);
        // The cells are as large as a wedding_result_item. Six fit in a row, 6 * 124 + 5 * 14 =
        // 814 of 840, and two rows need 2 * 124 + 12 = 260 of 270.
        rows.Add<GridLayout>(static g => (g.CellSize, g.Spacing, g.ChildAlign) = (new(124, 124), new(14, 12), Align.Middle));

        var bar = Ui.Picture(panel, "panel-white", 0, -268, 300, 92).Object;
        var heart = Ui.Picture(bar, "heart", -92, 2, 84, 84).Object;
        var score = Ui.Label(bar, "0", 36, 2, 160, 60, 46);
        // A child of the panel and not of the bar, so its position counts from the panel's middle.
        // It stays inactive, as it is handed over as a template.
        var flying = Ui.Picture(panel, "heart", 0, 0, 64, 64).Object;
        flying.SetActive(false);
        var control = bar.Add<WeddingResultScoreControl>(s =>
        {
            (s.m_TextScore, s.m_Heart, s.m_HeartTemplates) = (score, heart, flying);
            (s.m_Tittle, s.m_ResultImage, s.m_ResultText) = (title, rating, word);
        });
        var close = Ui.Round<GameUIScaleButton>(panel, "CloseResult", "round-mint", "tick", 390, -276, 124);
        return root.Add<WeddingResultControl>(r =>
        {
            (r.m_BoyImage, r.m_BoyName, r.m_GirlImage, r.m_GirlName) = (groom.Picture, groom.Name, bride.Picture, bride.Name);
            (r.m_GirdRoot, r.m_ScoreControl, r.m_CloseButton, r.m_ScaleParent) = (rows, control, close, panel);
        }).Object;
    }

    /// <summary>
    /// The name hangs on the panel beside the frame, not in it, which is why it needs x once more.
    /// </summary>
    private static (Image Picture, Text Name) Head(SceneObject panel, float x)
    {
        var frame = Ui.Picture(panel, "card-white", x, 226, 188, 188).Object;
        var picture = Ui.Picture(frame, "heart", 0, 0, 164, 164);
        return (picture, Ui.Label(panel, "", x, 108, 220, 40, 28));
    }

    private static SceneObject MakeRow()
    {
        var root = new SceneObject("wedding_result_item");
        InterfaceRect.For(root).Size = new(124, 124);
        Ui.Picture(root, "card-blush", 0, 0, 124, 124);
        // As large as the blush card and in the same place; the item gets only this one, as
        // m_Green.
        var green = Ui.Picture(root, "card-mint", 0, 0, 124, 124).Object;
        var icon = Ui.Picture(root, "heart", 0, 8, 80, 80);
        icon.KeepsShape = true;
        var heart = Ui.Picture(root, "heart", -28, -46, 30, 30).Object;
        var score = Ui.Label(root, "", 14, -46, 60, 30, 22);
        var sign = Ui.DoneMark(root, 50, 50, 54);
        return root.Add<WeddingResultItem>(i =>
            (i.m_Icon, i.m_Green, i.m_CompleteSign, i.m_Heart, i.m_TextScore) = (icon, green, sign, heart, score)).Object;
    }
}
