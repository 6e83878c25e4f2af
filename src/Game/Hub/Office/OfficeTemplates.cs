using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Cards, buttons and wishes that the office fills in while it runs.</summary>
internal static class OfficeTemplates
{
    /// <summary>
    /// The keys are plain strings, so whoever asks for a piece must spell them exactly as here,
    /// "bounsTaskElement" included. Both task buttons come from one builder and differ only in the
    /// face shown before completion; their roots even share the name "taskElement".
    /// </summary>
    public static void Register()
    {
        Recipes.Register("TaskSystemItem", MakeCoupleCard);
        Recipes.Register("taskElement", static () => MakeTaskButton("card-white", "card-mint"));
        Recipes.Register("bounsTaskElement", static () => MakeTaskButton("card-sun", "card-mint"));
        Recipes.Register("taskItem", static () => MakeWish(64));
        Recipes.Register("taskItemextra", MakeMore);
        Recipes.Register("taskTipitem", MakeTickedWish);
    }

    /// <summary>An opened envelope: names and wishes on the letter, the hearts to win on the seal.</summary>
    private static SceneObject MakeCoupleCard()
    {
        var root = new SceneObject("TaskSystemItem");
        // The list stacks cards by the size of their root, so this has to match the envelope.
        InterfaceRect.For(root).Size = new(500, 194);
        var envelope = Ui.Card(root, "envelope_01", 0, 0, 500, 194);
        var name = Ui.Label(root, "", 57, 44, 320, 40, 28);
        // Four wishes of 64 with gaps of 10 take 286 of the 320; a fifth would need 360.
        var wishes = Ui.Place(root, "Wishes", 57, -20, 320, 76);
        wishes.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (10, Align.Middle));
        Ui.Picture(root, "heart", -124, 6, 62, 62);
        var hearts = Ui.Label(root, "", -124, 8, 60, 30, 20);
        hearts.Color = Color.White;
        var button = envelope.Object.Add<LumoUINormalButton>(static b => (b.ButtonKey, b.pressScale) = ("MeetCouple", 1.04f));
        root.Add<TaskSystemItemControl>(c =>
            (c.envelope, c.customerName, c.heartCount, c.meetButton, c.iconGrid) = (envelope, name, hearts, button, wishes));
        return root;
    }

    private static SceneObject MakeTaskButton(string face, string completeFace)
    {
        var root = new SceneObject("taskElement");
        InterfaceRect.For(root).Size = new(146, 158);
        var normal = Ui.Card(root, face, 0, 0, 146, 158).Object;
        var complete = Ui.Card(root, completeFace, 0, 0, 146, 158).Object;
        // Through the group, the whole completed face can be faded over the normal one, which is
        // handed over as a plain object.
        var group = complete.Add<CanvasGroup>();
        var icon = Ui.Picture(root, "TaskIcon/cake", 0, 14, 108, 108);
        var title = Ui.Label(root, "", 0, -58, 132, 28, 18);
        // Long titles may shrink from 18 down to 12 to stay within the 132 of the label.
        title.SmallestSize = 12;
        var check = Ui.DoneMark(root, 60, 66, 54);
        root.Add<TaskElement>(e =>
        {
            (e.normalBg, e.completeBg, e.icon, e.title, e.check) = (normal, group, icon, title, check);
            e.ButtonKey = "TaskElement";
        });
        return root;
    }

    private static SceneObject MakeWish(float size)
    {
        var root = new SceneObject("taskItem");
        InterfaceRect.For(root).Size = new(size);
        var picture = Ui.Picture(root, "tipsIcon/ico_cake", 0, 0, size, size);
        picture.KeepsShape = true;
        root.Add<WantitemTip>(t => t.MainImage = picture);
        return root;
    }

    private static SceneObject MakeMore()
    {
        var root = new SceneObject("taskItemextra");
        // As large as a wish, so that it takes an equal place in the same row.
        InterfaceRect.For(root).Size = new(64);
        var number = Ui.Label(root, "+1", 0, 0, 64, 40, 30);
        root.Add<WantItemNumTip>(t => t.number = number);
        return root;
    }

    private static SceneObject MakeTickedWish()
    {
        // MakeWish has already added the WantitemTip that is fetched below; without it, icon would
        // be null.
        var root = MakeWish(64);
        root.Name = "taskTipitem";
        // Hangs over the lower right corner: 24 + 20 = 44 against the picture's half width of 32.
        var tick = Ui.DoneMark(root, 24, -20, 40);
        root.Add<TaskTip>(t => (t.icon, t.tick) = (root.Get<WantitemTip>()!, tick));
        return root;
    }
}
