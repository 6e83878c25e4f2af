/*
 * Builds one page on which the framework's widgets can be tried by hand. Registration stores the
 * page and two recipes, and the list and the pool later ask for those recipes by name. When the
 * services are there, MakePage lays down a canvas with its background and hands it to four
 * helpers, for the list, the modals, the movements and the panel. The helpers share nothing but
 * that canvas; what a widget needs afterwards lives on in the closures of its click handlers.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>Lists, toggles, a panel, used-again pop-ups and small movements that no scene of the game places: ./view Pieces.</summary>
internal static class Pieces
{
    /// <summary>
    /// The recipe names are plain strings that AddList and AddModals repeat, so renaming one here
    /// means renaming it there too.
    /// </summary>
    public static void Register()
    {
        PageScene.Register("Pieces", MakePage);
        Recipes.Register("PiecesItem", MakeItem);
        Recipes.Register("PiecesPopup", static () => Ui.Popup<PiecesPopup>("PiecesPopup", 480, 300, "txt_task_cake", static (_, panel) =>
            Ui.Label(panel, "From the pool", 0, 0, 400, 60, 34)));
    }

    /// <summary>
    /// The body is empty because the base brings the behaviour and the recipe the content; the type
    /// only gives Ui.Popup something concrete to create.
    /// </summary>
    private sealed class PiecesPopup : LumoGenericPopupBase;

    /// <summary>
    /// PageScene calls this once, after the main controller has come alive. AddModals relies on
    /// that, since it asks LumoRoot for the pool while the page is still being built.
    /// </summary>
    private static void MakePage(SceneObject page)
    {
        var canvas = Ui.Canvas(page);
        Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
        Ui.Card(canvas, "panel-cream", 0, 0, 1100, 620);
        AddList(canvas);
        AddModals(canvas);
        AddMovements(canvas);
        AddPanel(canvas);
    }

    /// <summary>
    /// The item has no parent yet and stands at 0, 0; the list's ItemAddedAction gives it its
    /// position. Both cards cover the same 150 by 110 area, so changing between selected and
    /// unselected doesn't shift anything.
    /// </summary>
    private static SceneObject MakeItem()
    {
        var item = Ui.Place(null!, "Item", 0, 0, 150, 110);
        item.Add<EventTrigger>();
        var toggle = item.Add<GoToggle>();
        toggle.unSelected = Ui.Card(item, "card-sky", 0, 0, 150, 110).Object;
        toggle.selected = Ui.Card(item, "card-white", 0, 0, 150, 110).Object;
        item.Add<PiecesItem>(i => i.text = Ui.Label(item, "", 0, 0, 140, 60, 30));
        return item;
    }

    /// <summary>
    /// Takes one of the strings given to SetItems and shows it. The label is also where the string
    /// is kept: AddList reads it back from there to name the chosen card.
    /// </summary>
    private sealed class PiecesItem : Component, IGenericListData<string>
    {
        [Setting] public Text text = null!;

        public void SetData(string data) => text.Content = data;
    }

    /// <summary>A tap selects one item, and the line below names it.</summary>
    private static void AddList(SceneObject canvas)
    {
        var chosen = Ui.Label(canvas, "Tap a card", 0, 110, 500, 50, 30);
        var place = Ui.Place(canvas, "List", 0, 210, 700, 120);
        var list = place.Add<GoToggleViewList<PiecesItem, string, string>>(static l => l.templateData = new TemplateData { itemTemplatePath = "PiecesItem" });
        // With counts of 1 to 4 the cards stand at -255, -85, 85 and 255, which is centred. The
        // 2.5 fits four items only; five would need 3. The action is set before SetItems so that
        // it is there when the items come.
        list.ItemAddedAction = item => item!.Transform.LocalPosition = new Vector3((list.ItemList.Count - 2.5f) * 170, 0, 0);
        list.SetItems(["Cake", "Music", "Cards", "Venue"]);
        list.ToggleSelectedEvent += item => chosen.Content = item!.text.Content;
        // The listener is attached before this first selection; the other way round, the line
        // would still say "Tap a card" although a card is selected.
        list.SelectItemByIndex(1, allowEventDispatch: true);
    }

    private static void AddModals(SceneObject canvas)
    {
        // Puts one pop-up in the pool under the recipe's name before the button below can ask for
        // it by the same name.
        LumoRoot.GetInstance<ObjectPool>().AddToPool("PiecesPopup", 1);
        Ui.Round(canvas, "Pooled", "round-mint", "ok", -420, -20).OnClickEvent += static _ => LumoMainController.ShowPopup("PiecesPopup");
        Ui.Round(canvas, "Dialog", "round-pink", "album", -280, -20).OnClickEvent += static _ => LumoRoot.GetInstance<IGeneralDialogService>().Show(
            new GeneralDialogData { title = "A question", message = "Three buttons close it", buttons = [new("One"), new("Two"), new("Three")] }, true, true, false);
    }

    private static void AddMovements(SceneObject canvas)
    {
        var ring = Ui.Picture(canvas, "round-mint", -100, -20, 110, 110);
        ring.Fill = Fill.Radial;
        ring.Object.Add<CircularProgressBar>(bar => bar.progressBarFront = ring);
        var dots = Ui.Label(canvas, "", 60, -20, 120, 60, 50);
        dots.Object.Add<LoadingTextGoing>(d => d._loadingSpot = dots);
        var heart = Ui.Picture(canvas, "heart", 200, -20, 90, 90).Object;
        // This component sits on the canvas and is pointed at the heart, so it stays outside the
        // object that it acts on. The rotation below sits on the star itself.
        canvas.Add<UIAutoActive>(b => (b.targetAnimObj, b.timeDuration) = (heart, 0.5f));
        var star = Ui.Picture(canvas, "star", 320, -20, 90, 90).Object;
        star.Add<UIAutoRotate>(r => (r.targetAnimObj, r.rotateAxis) = (star, Vector3.UnitZ));
        Ui.Picture(canvas, "tick", 440, -20, 70, 70).Object.Add<UIAutoTransform>(static t =>
            (t.changeScale, t.endScale, t.scaleLoopType, t.scaleTweenType) = (true, new Vector3(1.4f), 0, Ease.InOutSine));
        var hand = Ui.Picture(canvas, "hand-1", -380, -190, 120, 120).Object;
        // Loads hand-1, hand-2 and hand-3. OfType drops a picture that isn't found, so the
        // animation gets shorter instead of holding a null.
        hand.Add<SpriteAnimaton>(static a => (a.m_Sprites, a.NeedNativeSize) =
            ([.. Enumerable.Range(1, 3).Select(static i => Resources.Load<Sprite>($"hand-{i}")).OfType<Sprite>()], false));
        var skip = Ui.Label(canvas, "", -180, -190, 200, 50, 34);
        skip.Object.Add<TextUnderLine>(u => u.underlineText = Ui.Label(skip.Object, "", 0, 0, 200, 50, 34));
        // Three bubbles that grow to the upper right: at 60, -220 with size 40, at 150, -200 with
        // size 85, and at 240, -180 with size 130.
        var bubbles = canvas.Add<BubblePopup>(b => b._buttonItem =
            [.. Enumerable.Range(0, 3).Select(i => Ui.Picture(canvas, "round-cream", 60 + i * 90, -220 + i * 20, 40 + i * 45, 40 + i * 45).Object)]);
        Ui.Round(canvas, "Think", "round-lilac", "undo", 440, -190).OnClickEvent += _ => bubbles.Show();
        bubbles.Show();
    }

    /// <summary>A panel of the page itself, with two views of which one shows.</summary>
    private static void AddPanel(SceneObject canvas)
    {
        var clips = new AnimationController().Add(Clip("openPanel", static share => share)).Add(Clip("closePanel", static share => 1 - share));
        var open = Ui.Round(canvas, "Panel", "round-sky", "star", 440, 100);
        var shade = Ui.Card(canvas, "panel-cream", 0, 0, 1100, 620).Object;
        shade.SetActive(false);
        var panel = Ui.Card(canvas, "card-sky", 0, 0, 560, 360).Object;
        // The panel starts at scale zero, which is also where the closing clip ends, so it is
        // invisible until the opening clip has run.
        panel.Transform.LocalScale = Vector3.Zero;
        panel.Add<Animator>(a => a.Controller = clips);
        var inner = panel.Add<InnerPopUpOpenClose>(p => (p.maskSceneObject, p.hideHudElements) = (shade, true));
        var views = panel.Add<ViewToggle>(v => v.views =
            [Ui.Picture(panel, "heart", 0, 50, 150, 150).Object, Ui.Picture(panel, "star", 0, 50, 150, 150).Object]);
        // Both pictures lie at the same spot, so one view is chosen before the panel can first be
        // opened.
        views.OpenView(0);
        Ui.Round(panel, "Heart", "round-pink", "heart", -160, -100).OnClickEvent += _ => views.OpenView(0);
        Ui.Round(panel, "Star", "round-mint", "star", 0, -100).OnClickEvent += _ => views.OpenView(1);
        Ui.Round(panel, "Close", "round-sky", "close", 160, -100).OnClickEvent += _ => inner.ClosePanel();
        open.OnClickEvent += _ => inner.OpenPanel();
    }

    /// <summary>
    /// Makes a clip that sets the root's scale from the share of time gone by. At 0.05 seconds the
    /// share is 0.25, which gives a scale of 0.25 when opening and 0.75 when closing. Length and
    /// the divisor must stay equal, or the clip ends short of its last size or beyond it.
    /// </summary>
    private static AnimationClip Clip(string name, Func<float, float> size) => new()
    {
        Name = name,
        Length = 0.2f,
        Pose = (root, time) => root.Transform.LocalScale = new Vector3(size(time / 0.2f)),
    };
}
