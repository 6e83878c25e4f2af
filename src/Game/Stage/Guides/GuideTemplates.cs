using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

internal static class GuideTemplates
{
    /// <summary>Above pop-ups, below scene changes.</summary>
    private const int Order = 1200;

    public static void Register()
    {
        Recipes.Register(FtueOverlay.TemplatePath, MakeOverlay);
        Recipes.Register(SimpleClickGuide.TemplatePath, MakeClickGuide);
        Recipes.Register(DragGuideControl.TemplatePath, MakeDragGuide);
    }

    private static SceneObject MakeOverlay()
    {
        var root = new SceneObject("Guide");
        root.Add<Canvas>(static c => c.Order = Order);
        var mask = Ui.Picture(root, "guide-hole", 0, 0, 160, 140).Object;
        AddDark(mask);
        var bubble = Ui.Place(root, "Bubble", 0, 0, 360, 124);
        var tail = Ui.Picture(bubble, "bubble-tail", 0, -34, 76, 76).Object;
        Ui.Picture(bubble, "bubble", 0, 0, 360, 124);
        var picture = Ui.Picture(bubble, "heart", -130, 3, 80, 80);
        var text = Ui.Label(bubble, "", 42, 3, 244, 96, 26);
        var hand = Ui.Place(root, "Hand", 0, 0, 10, 10);
        AddHand(hand);
        foreach (var o in (SceneObject[])[mask, bubble, hand]) o.SetActive(false);
        root.Add<FtueOverlay>(f =>
        {
            (f.hand, f._storyRoot, f.storyText, f.storyPicture, f.storyTail) = (hand, bubble, text, picture, tail);
            f.m_MaskControl = mask.Add<GuideMaskControl>();
        });
        return root;
    }

    /// <summary>Four wide sheets around the hole.</summary>
    private static void AddDark(SceneObject hole)
    {
        const float far = 3000;
        foreach (var (x, y, width, height) in ((float, float, float, float)[])
            [(0, 70 + far / 2, far * 2, far), (0, -70 - far / 2, far * 2, far), (-80 - far / 2, 0, far, 140), (80 + far / 2, 0, far, 140)])
            Ui.Place(hole, "Dark", x, y, width, height).Add<Image>(static i => (i.Color, i.CatchesTouches) = (Shade, false));
    }

    private static Color Shade => Color.Hex("#3B1F3F80");

    /// <summary>Its finger's tip, in a pulsing ring, is the origin.</summary>
    internal static SpriteAnimation AddHand(SceneObject parent, bool hasRing = true)
    {
        if (hasRing)
            Ui.Picture(parent, "guide-ring", 0, 0, 150, 150).Object.Add<GuideCircle>(static c =>
                (c.StartScale, c.EndScale, c.m_time, c.m_delaytime) = (new Vector3(0.35f), new Vector3(1.15f), 0.7f, 0.1f));
        return Ui.Picture(parent, "hand-1", 20, -62, 144, 144).Object.Add<SpriteAnimation>(static a =>
            (a.m_Sprites, a.timeDuration) = ([.. "11123321".Select(static n => Resources.Load<Sprite>($"hand-{n}")!)], 0.1f));
    }

    private static SceneObject MakeClickGuide()
    {
        var root = new SceneObject("Click guide");
        InterfaceRect.For(root).Size = new(10);
        var hand = AddHand(root);
        root.Add<SimpleClickGuide>(g => g.hand = hand);
        return root;
    }

    private static SceneObject MakeDragGuide()
    {
        var root = new SceneObject("Drag guide");
        InterfaceRect.For(root).Size = new(10);
        var hand = AddHand(root, hasRing: false);
        root.Add<DragGuideControl>(g => g._spriteAnimation = hand);
        root.SetActive(false);
        return root;
    }
}
