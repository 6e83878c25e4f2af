using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>What the panels of make-up and dressing are made of. Each room has its own paper: "make-up" or "wardrobe".</summary>
internal static class BeautyTemplates
{
    private const float Width = 412, Height = 620, ConfirmY = -300;

    /// <summary>In layout units: half the way from the list to somebody is enough.</summary>
    private const float NearEnough = 230;

    public static void Register() =>
        Recipes.Register(GameDressupItemButton.TemplatePath, static () => MakeItem<GameDressupItemButton>("wardrobe", static (b, card) =>
        {
            (b._icon, b._iconOutline, b._selectIcon) = (card.Icon, card.Outline, card.Mark);
            LetOut(b, card);
        }));

    /// <summary>The thing can be pulled out of its list. Only the picture comes out; its card stays and shows where it belongs.</summary>
    public static void LetOut(LumoScrollDragButton item, ItemCard card)
    {
        (item.m_DragTrans, item.m_LiftedSize, item.m_EnableBackAnimation) = (card.Picture, 1.5f, true);
        (item.m_DefaultDragType, item.MaxAngel) = (DragMoveType.Horizontal, 60);
    }

    /// <summary>Where things for a person are dropped: the place of the scene on which they stand, which is easier to hit than they are.</summary>
    public static DropPlace? PlaceOf(LumoRoleEntity? person)
    {
        var place = person?.Object.Parent?.GetOrAdd<DropPlace>();
        place?.Room = NearEnough;
        return place;
    }

    /// <summary>The parts of a thing to choose: a picture with its outline, and what shows that it is chosen.</summary>
    public readonly record struct ItemCard(SceneObject Picture, Image Icon, Image Outline, Image Mark);

    /// <summary>A thing to choose from. It fills its cell when it is 1.2 times as large.</summary>
    public static SceneObject MakeItem<T>(string room, Action<T, ItemCard> fill) where T : LumoUINormalButton, new()
    {
        var item = new SceneObject("Item");
        InterfaceRect.For(item).Size = new Vector2(126, 165);
        var paper = Fill(item, $"{room}/item", 15, 16);
        paper.CatchesTouches = true;
        var mark = Fill(item, $"{room}/item-selected", 15, 16);
        Ui.Picture(mark.Object, "mark/worn", -10, -12, 30, 32).Object.Pin(1, 1);
        mark.Object.SetActive(false);
        var picture = Ui.Place(item, "Picture", 0, 1, 92, 92);
        var outline = Ui.Picture(picture, "mark/worn", 0, 0, 92, 92);
        var icon = Ui.Picture(picture, "mark/worn", 0, 0, 92, 92);
        outline.KeepsShape = icon.KeepsShape = true;
        item.Add<T>(b =>
        {
            (b.m_MainImage, b.clickAudio) = (paper, GameAudioId.button_click_02);
            fill(b, new ItemCard(picture, icon, outline, mark));
        });
        return item;
    }

    /// <summary>
    /// Things go on behind the button that leads on, down to the paper's edge. The list's own frame ends above it, so the hand never points
    /// at what the button covers. The rows leave as much room at their end.
    /// </summary>
    public static void OpenBelow(LumoScrollControl list, float room) => list.ScrollRect.Window!.Rect!.SetOffsets(new Vector2(0, -room), Vector2.Zero);

    private static Image Fill(SceneObject item, string sprite, float side, float end)
    {
        var image = Ui.Picture(item, sprite, 0, 0, 0, 0);
        var rect = image.Rect;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.SetOffsets(new Vector2(side, end), new Vector2(-side, -end));
        return image;
    }

    /// <summary>A round tab of the bar at the panel's top.</summary>
    public static SceneObject MakeCategory<T>() where T : BeautyCategoryButton<T>, new()
    {
        var root = new SceneObject("Category");
        InterfaceRect.For(root).Size = new Vector2(70);
        var paper = Ui.Card(root, "ico_bg", 0, 0, 70, 70);
        var icon = Ui.Picture(root, "ico_bg", 0, 1, 50, 50);
        var wish = Ui.Picture(root, "mark/wished", 24, 24, 34, 36).Object;
        wish.SetActive(false);
        root.Add<T>(b =>
        {
            (b.m_MainImage, b._icon, b._iconBg, b.wishMark) = (paper, icon, paper, wish);
            b.clickAudio = GameAudioId.button_click_16;
            (b._iconBgNormal, b._iconBgFocus) = (Resources.Load<Sprite>("ico_bg")!, Resources.Load<Sprite>("ico_bg_xz")!);
            // The bar lies on top, not at the side: nothing has to come out of it.
            (b._iconOffsetX, b._iconBgOffsetX) = (0, 0);
        });
        return root;
    }

    /// <param name="name">Of the template.</param>
    /// <param name="room">Whose paper it has.</param>
    /// <param name="confirmKey">Of the button that leads on.</param>
    public static SceneObject MakePanel<TPanel, TCategory>(string name, string room, string confirmKey)
        where TPanel : BeautyPanel<TCategory>, new() where TCategory : BeautyCategoryButton<TCategory>
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        var shown = Ui.Place(root, "Shown", -226, 0, 10, 10).Pin(1, 0.5f);
        var hidden = Ui.Place(root, "Hidden", 300, 0, 10, 10).Pin(1, 0.5f);
        var sliding = Ui.Place(root, "Sliding", -226, 0, Width, 768).Pin(1, 0.5f);
        var paper = Ui.Card(sliding, $"{room}/panel", 0, -20, Width, Height).Object;
        var stickers = Ui.Place(paper, "Stickers", 0, ConfirmY + 20, 10, 10);
        var categories = Ui.Place(paper, "Categories", 0, 206, 370, 74);
        categories.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (4, Align.Middle));
        var list = Ui.Shelf(paper, 0, -27, 384, 382, new Vector2(126, 165), columns: 3);
        list.SlideSeconds = 0.13;
        var ok = Ui.Done(sliding, confirmKey, 0, ConfirmY, 112);
        ok.stickerPlace = stickers;
        ok.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dressup_vbutton);
        var grey = NotYetButton.Over(ok).Object;
        grey.SetActive(false);
        var next = NextBadge.On(ok, grey);
        root.Add<TPanel>(p =>
        {
            (p._categoryScroll, p._itemScroll) = (categories, list);
            (p._popupScaleParent, p._showTrans, p._hideTrans) = (sliding, shown, hidden);
            (p._girlHideButton, p._girlButton) = (MakeTab(sliding, "girl", -74, isFront: false), MakeTab(sliding, "girl", -74, isFront: true));
            (p._boyHideButton, p._boyButton) = (MakeTab(sliding, "boy", 56, isFront: false), MakeTab(sliding, "boy", 56, isFront: true));
            (p._vButton, p._vButtonGrey, p.nextTask) = (ok, grey, next);
        });
        return root;
    }

    public static RoleTab MakeTab(SceneObject parent, string key, float x, bool isFront, float y = 304, float size = 104)
    {
        var tab = Ui.Button<RoleTab>(parent, key, isFront ? "role/tag-selected" : "role/tag", x, y, size, size);
        tab.clickAudio = GameAudioId.button_click_01;
        tab.face = Ui.Picture(tab.Object, "mark/worn", 0, 0, size * 0.88f, size * 0.88f);
        // At half its size the paper's edge suits a name.
        tab.plate = Ui.Picture(tab.Object, "panel-white", 0, -0.41f * size, 184, 62).Object;
        tab.plate.Transform.LocalScale = new Vector3(0.5f);
        tab.plate.SetActive(false);
        var name = Ui.Label(tab.plate, "", 0, 2, 160, 46, 35);
        (name.Wraps, name.SmallestSize) = (false, 20);
        tab.labels = [name];
        return tab;
    }
}
