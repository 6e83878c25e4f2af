/*
 * Builds one page with the kit's controls, so that their looks and behaviour can be tried by hand.
 * Register adds the page scene and also the templates that its buttons open, among them
 * GalleryPopup and the movements. Make lays out the page from the back to the front: curtain,
 * panel, buttons, a grid of faces and a shelf of toys. Controls that influence each other are
 * joined by click handlers.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Viewer;

/// <summary>Every button, a pop-up, a shelf and the texts in one scene, to be tried out: ./view Gallery.</summary>
internal static class Gallery
{
    /// <summary>
    /// The pop-up shows the first three, the shelf all of them, so the order matters for the
    /// pop-up.
    /// </summary>
    private static readonly string[] Toys =
    [
        "UI/du/du_girl_dress", "UI/du/du_girl_veil", "UI/du/du_girl_shoes", "UI/du/du_girl_earrings", "UI/du/du_girl_necklaces",
        "UI/du/du_bridesmaid_bouquets", "UI/du/du_boy_jacket", "UI/du/du_boy_tie", "UI/du/du_boy_shoes", "UI/du/du_boy_pants",
    ];

    public static void Register()
    {
        PageScene.Register("Gallery", static page =>
        {
            Make(Ui.Canvas(page));
            page.Add<LumoVCSInfoDisplayer>(static d => d._showOnStart = true);
        });
        // Registered together with the page, because a template has to be known before a button
        // can show it by name.
        Movements.Register();
        Guides.Register();
        Pieces.Register();
        Recipes.Register("GalleryPopup", static () => Ui.Popup<GalleryPopup>("GalleryPopup", 640, 400, "txt_task_bridal", static (_, panel) =>
        {
            for (var i = 0; i < 3; i++)
            {
                // The cards stand at -186, 0 and 186; being 166 wide, they leave gaps of 20.
                var card = Ui.Card(panel, "card-white", i * 186 - 186, -10, 166, 190).Object;
                Ui.Picture(card, Toys[i], 0, 0, 128, 128);
                // Just the first card is marked as done, to be compared with the others.
                if (i == 0) Ui.DoneMark(card, 68, 78, 50);
            }
        }));
    }

    /// <summary>
    /// Needs nothing of its own: the content comes from the recipe, the behaviour from the base
    /// class.
    /// </summary>
    private sealed class GalleryPopup : LumoGenericPopupBase;

    private static void Make(SceneObject canvas)
    {
        Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
        Ui.Card(canvas, "panel-cream", 0, 110, 960, 420);
        Ui.Round(canvas, "Back", "round-sky", "back", -400, 210);
        Ui.Round(canvas, "Movements", "round-mint", "camera", -46, 210).OnClickEvent += static _ => Movements.Show();
        Ui.Round(canvas, "Ok", "round-mint", "ok", -282, 210).OnClickEvent += static _ => LumoMainController.ShowPopup("GalleryPopup");
        Ui.Round<LumoPrivacyPolicyButton>(canvas, "Privacy", "round-cream", "shield", -68, 0, 72);
        // Kept in a variable because the button "Show" plays its entrance again.
        var pops = Ui.Round<GameUIScaleButton>(canvas, "Pop", "round-start", "play", 50, 20, 150);
        Ui.Round(canvas, "Show", "round-lilac", "undo", -164, 210).OnClickEvent += _ =>
        {
            // Hidden first, so that the effect has something to bring back even when the button is
            // already showing.
            pops.Hide();
            pops.PlayWithEffect();
        };
        // Goes to the next language and from value 10 back to 0; this counts on the values running
        // from 0 to 10 without gaps.
        Ui.Round(canvas, "Language", "round-pink", "music-on", 72, 210).OnClickEvent += static _ =>
            LumoRoot.GetInstance<LumoLanguageSetSingal>().Dispatch((LumoLanguage)(((int)LumoLanguageSetting.Language + 1) % 11));
        var button = Ui.Button<LumoUINormalButton>(canvas, "Wide", "button-primary", -260, 60, 340, 96);
        Ui.Caption(button.Object, "txt_task_bridal", 0, 3, 290, 60, 34).Color = Color.White;
        Ui.Caption(canvas, "txt_task_beauty", -260, -30, 300, 60, 32);
        AddSwitches(canvas);
        // Eighteen faces in three columns make six rows of 82, at least 492 high, so there is
        // something to scroll in a height of 370.
        var faces = Ui.Shelf(canvas, 310, 110, 290, 370, new Vector2(82), columns: 3);
        for (var i = 1; i <= 18; i++)
        {
            var face = Ui.Button<LumoScrollDragButton>(faces.Content, $"{i}", "card-sky", 0, 0, 82, 82);
            // The faces can't be dragged out themselves; the toys below can be tried for that.
            face.m_EnableMove = false;
            // There are eight pictures, so they repeat: face 1 shows head_02, face 7 head_08 and
            // face 8 head_01.
            Ui.Picture(face.Object, $"avatar/head_{i % 8 + 1:00}", 0, 2, 64, 64);
        }
        Ui.Picture(canvas, "shelf", 0, -250, 960, 170);
        // Ten toys of 130 need at least 1300, more than the width of 920, so this shelf scrolls
        // sideways.
        var shelf = Ui.Shelf(canvas, 0, -250, 920, 150, new Vector2(130));
        shelf.Enable_Stay_Outside = true;
        foreach (var toy in Toys)
        {
            var item = Ui.Button<LumoScrollDragButton>(shelf.Content, toy, "card-white", 0, 0, 130, 130);
            // Along the shelf a drag scrolls, so a toy is taken out by an upright one.
            item.m_DefaultDragType = DragMoveType.Vertical;
            Ui.Picture(item.Object, toy, 0, 2, 100, 100);
        }
    }

    /// <summary>Buttons that stay as they are set.</summary>
    private static void AddSwitches(SceneObject canvas)
    {
        var choice = Ui.Round<LumoUISelectableButton>(canvas, "Choice", "round-cream", "album", 128, -64, 72);
        // The object for the chosen state has to be set before SetIsSelected is called, and its
        // tick is a child so that both come and go together.
        choice.m_SelectGo = Ui.Picture(choice.Object, "round-pink", 0, 0, 72, 72).Object;
        Ui.Picture(choice.m_SelectGo, "ok", 0, 2, 42, 42);
        choice.SetIsSelected(true);
        // A click turns the state around; without this handler the page would do nothing with it.
        choice.OnClickEvent += _ => choice.SetIsSelected(!choice.IsSelected);
        var sound = Ui.Round<LumoScoundButton>(canvas, "Sound", "round-sky", "sound-on", -62, -54, 90);
        // The icon has to be the first child of the button that Ui.Round made; the two sprites
        // below are then meant for it.
        sound.m_IconImage = sound.Object.Child(0).Get<Image>();
        (sound.OnSprite, sound.OffSprite) = (Resources.Load<Sprite>("sound-on"), Resources.Load<Sprite>("sound-off"));
    }
}
