/*
 * Builds the message box and its buttons in code. Make stacks title, image, message and a row for
 * buttons in one panel, and stores these parts in the GeneralDialogView. MakeButton is a recipe of
 * its own, which the view knows only by ButtonPath; BrandTemplates registers it under the same
 * constant.
 */
using System.Numerics;
using Engine;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>The templates of the message box and of its buttons.</summary>
internal static class GeneralDialogTemplate
{
    public const string ButtonPath = "GamePopups/GenericDialogButton";

    /// <summary>
    /// Inside is Width less the column's side padding: 680 - 2 * 60 = 560. Change them together.
    /// </summary>
    private const float Width = 680, Inside = 560;

    public static SceneObject Make()
    {
        var root = ModalParts.MakeRoot("GenericDialog", new Vector2(Width, 300));
        // Relies on MakeRoot putting the panel first among the root's children.
        var panel = root.Child(0);
        // The column stacks parts in the order they are added, so the calls below set the order
        // from top to bottom.
        var column = panel.Add<VerticalLayout>();
        (column.Padding, column.Spacing, column.ChildAlign) = (new Padding(60, 60, 56, 48), 26, Align.Middle);
        (column.SizesChildren, column.Stretches) = (true, true);
        panel.Add<ContentFitter>();
        var view = root.Add<GeneralDialogView>();
        view.titleContainer = AddText(panel, "Title", 48);
        view.imageContainer = Parts.Place(panel, "Image", Vector2.Zero, new Vector2(Inside, 200));
        view.messageContainer = AddText(panel, "Message", 30);
        view.buttonsContainer = Parts.Place(panel, "Buttons", Vector2.Zero, new Vector2(Inside, 96));
        // One object serves as both container and layout; the row added next sets its buttons side
        // by side.
        view.buttonsLayeout = view.buttonsContainer;
        var row = view.buttonsLayeout.Add<HorizontalLayout>();
        (row.Spacing, row.ChildAlign) = (24, Align.Middle);
        view.buttonTemplate = ButtonPath;
        view.closeBtn = ModalParts.AddClose(panel).Object;
        return root;
    }

    /// <summary>As high as its lines need.</summary>
    private static SceneObject AddText(SceneObject panel, string name, float letters)
    {
        var text = Parts.Text(panel, name, Vector2.Zero, new Vector2(Inside, letters), letters);
        text.SmallestSize = 0;
        return text.Object;
    }

    public static SceneObject MakeButton()
    {
        var root = new SceneObject("Button");
        InterfaceRect.For(root).Size = new Vector2(240, 92);
        var face = root.Add<Image>(static i => i.Sprite = Resources.Load<Sprite>("button-yes"));
        root.Add<Button>(b => (b.Picture, b.PressedSprite) = (face, Resources.Load<Sprite>("button-yes-pressed")));
        // The sound is looked up by the picture's name, so a new picture needs its name changed
        // here too.
        ModalParts.AddPressFeedback(root, ButtonSounds.Of("button-yes"));
        Parts.Text(root, "Caption", new Vector2(0, 3), new Vector2(200, 60), 34).Color = Color.White;
        return root;
    }
}
