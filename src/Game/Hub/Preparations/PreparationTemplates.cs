using System.Globalization;
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The panels of the preparations: a shelf that slides up, few big things to choose from, the couple's wish above, OK on the right.</summary>
internal static class PreparationTemplates
{
    private static readonly CakeCategory[] AllTabs = Enum.GetValues<CakeCategory>();

    public static void Register()
    {
        Recipes.Register("wedding_popup_selectvenue", static () => MakeThree<WeddingSelectView>("choose/venue", TaskType.Venue));
        Recipes.Register("wedding_popup_selectdj", static () => MakeThree<WeddingSelectDJView>("choose/music", TaskType.DJs));
        Recipes.Register("wedding_popup_selectcard", MakeCards);
        Recipes.Register("wedding_popup_selectcake", MakeShops);
        for (var shop = 1; shop <= 3; shop++)
        {
            var number = shop;
            Recipes.Register($"wedding_popup_cake_0{shop}", () => MakeDesigner(number));
        }
        Recipes.Register("cakemake_3D", MakeCakeView);
        PreparationPopups.Register(TaskType.Venue, static (parent, closed) => Open("wedding_popup_selectvenue", parent, closed));
        PreparationPopups.Register(TaskType.DJs, static (parent, closed) => Open("wedding_popup_selectdj", parent, closed));
        PreparationPopups.Register(TaskType.ThanksCard, static (parent, closed) => Open("wedding_popup_selectcard", parent, closed));
        PreparationPopups.Register(TaskType.Cake, static (parent, closed) => Open("wedding_popup_selectcake", parent, closed));
    }

    public static void Open(string path, SceneObject parent, Action<bool>? closed) =>
        LumoLoad.Instantiate<SlidingView>(path, parent, TransStayOption.Local)!.OnCloseAction = closed;

    private static SceneObject MakePanel(string name, float width, float height, out SceneObject panel)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.25f));
        var sliding = Ui.Group(root, "Sliding");
        panel = Ui.Card(sliding, "panel-cream", 0, -20, width, height).Object;
        return root;
    }

    /// <summary>OK, close and the wish; the same places in every preparation.</summary>
    private static void Finish(SlidingView view, SceneObject panel)
    {
        view.m_ScaleRoot = panel.Parent!;
        var size = panel.Rect!.Size;
        view.m_ButtonOK = Ui.Round<GameUIScaleButton>(panel, "", "round-mint", "ok", size.X / 2 - 24, -size.Y / 2 + 24, 124)
            .WithId(LumoUIButtonID.Wedding_Popup_OK);
        Ui.Round(panel, "", "round-sky", "back", -size.X / 2 + 10, size.Y / 2 - 10, 92).WithId(LumoUIButtonID.Wedding_Popup_Close);
        view.m_TaskTip = MakeTip(panel, size.Y / 2 + 16);
    }

    private static TaskTipControl MakeTip(SceneObject panel, float y)
    {
        var tip = Ui.Place(panel, "Wish", 0, y, 10, 10);
        var paper = Ui.Picture(tip, "bubble", 0, 0, 110, 104);
        var wishes = Ui.Place(tip, "Layout", 0, 2, 10, 70);
        wishes.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (6, Align.Middle));
        return tip.Add<TaskTipControl>(t => (t.layout, t.background) = (wishes, paper));
    }

    private static WeddingSelectItemButton MakeOption(SceneObject parent, string sprite, int index, float x, float y, float width, float height)
    {
        var button = Ui.Button<WeddingSelectItemButton>(parent, "Choose", "card-white", x, y, width, height);
        var mark = Ui.Picture(button.Object, "card-white-selected", 0, 0, width, height).Object;
        var picture = Ui.Picture(button.Object, $"{sprite}_{index.ToString("D2", CultureInfo.InvariantCulture)}", 0, 0, width - 34, height - 34);
        picture.KeepsShape = true;
        (button.tagIndex, button.mark) = (index, mark);
        return button;
    }

    private static List<WeddingSelectItemButton> MakeThreeOptions(SceneObject panel, string sprite) =>
        [.. Enumerable.Range(1, 3).Select(i => MakeOption(panel, sprite, i, (i - 2) * 304, 0, 284, 350))];

    private static SceneObject MakeThree<T>(string sprite, TaskType type) where T : WeddingSelectView, new()
    {
        var root = MakePanel("Choose three", 960, 460, out var panel);
        var options = MakeThreeOptions(panel, sprite);
        Finish(root.Add<T>(v => (v.type, v.items) = (type, options)), panel);
        return root;
    }

    private static SceneObject MakeShops()
    {
        var root = MakePanel("Cake shops", 960, 460, out var panel);
        var options = MakeThreeOptions(panel, "choose/bakery");
        Finish(root.Add<WeddingSelectCakeView>(v => v.items = options), panel);
        return root;
    }

    private static SceneObject MakeCards()
    {
        var root = MakePanel("Cards", 970, 610, out var panel);
        var options = Enumerable.Range(0, 12)
            .Select(i => MakeOption(panel, "choose/card", i + 1, (i % 4 - 1.5f) * 226, (1 - i / 4) * 178, 216, 168)).ToList();
        Finish(root.Add<WeddingSelectView>(v => (v.type, v.items) = (TaskType.ThanksCard, options)), panel);
        return root;
    }

    private static SceneObject MakeDesigner(int shop)
    {
        var root = MakePanel("Cake designer", 980, 640, out var panel);
        var stage = Ui.Picture(panel, "panel-blush", -262, 0, 420, 580).Object;
        var picture = Ui.Place(stage, "Cake", 0, 0, 400, 466).Add<TextureImage>();
        var turnArea = picture.Object.Add<CakeTurnArea>();
        var categories = AllTabs.Where(c => CakeConfigData.GetCategoryList(shop).Contains(c)).ToList();
        var tabs = categories.Select((category, i) =>
        {
            var sprite = TabOf(category);
            var tab = Ui.Button<CakeCategoryButton>(panel, "CakeTab", sprite, 18 + i * 112, 226, 104, 110);
            (tab.category, tab.sprite, tab.picture) = (category, sprite, tab.Get<Image>()!);
            return tab;
        }).ToList();
        var items = Enumerable.Range(0, 8).Select(i => MakeItem(panel, 18 + i % 4 * 114, 70 - i / 4 * 130)).ToList();
        Finish(root.Add<WeddingCakePopup>(v =>
            (v.tabs, v.items, v.m_RawImageCake, v.turnArea) = (tabs, items, picture, turnArea)), panel);
        return root;
    }

    private static CakeItemButton MakeItem(SceneObject panel, float x, float y)
    {
        var button = Ui.Button<CakeItemButton>(panel, "CakeItem", "card-white", x, y, 108, 120);
        var sign = Ui.Picture(button.Object, "card-white-selected", 0, 0, 108, 120).Object;
        var icon = Ui.Picture(button.Object, "ico/cake/cake_001", 0, 2, 88, 88);
        icon.KeepsShape = true;
        (button.icon, button.sign) = (icon, sign);
        return button;
    }

    private static string TabOf(CakeCategory category) => category switch
    {
        CakeCategory.Shape => "cake-tab-shape",
        CakeCategory.Color => "cake-tab-colour",
        CakeCategory.Decoration_2D => "cake-tab-pattern",
        CakeCategory.Decoration_3D => "cake-tab-treats",
        CakeCategory.Ribbon => "cake-tab-ribbon",
        _ => "cake-tab-topper",
    };

    private static SceneObject MakeCakeView()
    {
        var root = new SceneObject("cakemake_3D");
        var camera = new SceneObject("Camera", root).Add<Camera>(static c => (c.FieldOfView, c.Background) = (24, Color.Clear));
        camera.Transform.LookFrom(new(0, 1.5f, 3.6f), new(0, 0.42f, 0));
        var turning = new SceneObject("Turning", root);
        var stand = SceneObject.Instantiate(Resources.Load<SceneObject>("cakes/cake_stage")!, turning);
        root.Add<WeddingCakeView>(v => (v.camera, v.rotateRoot, v.stand) = (camera, turning, stand));
        return root;
    }
}
