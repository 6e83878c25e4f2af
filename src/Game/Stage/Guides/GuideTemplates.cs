/*
 * Builds the guide templates in code: the overlay with a darkened screen and a speech bubble, the
 * tapping hand, the dragging hand, and a set of pointers. Register ties each builder to a path,
 * and a builder assembles a tree of objects, then adds the controlling component to the root and
 * hands it references to the parts. All hands come from AddHand, which keeps the fingertip on the
 * parent's origin, so moving the parent moves the tip. Parts that are not to be seen at once are
 * switched off before the root is returned.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

internal static class GuideTemplates
{
    /// <summary>Above pop-ups, below scene changes.</summary>
    private const int Order = 1200;

    /// <summary>
    /// Each path belongs to the component that its builder puts on the root, as IdleGuide relies on
    /// when it instantiates DragGuideControl by that path.
    /// </summary>
    public static void Register()
    {
        Recipes.Register(FtueOverlay.TemplatePath, MakeOverlay);
        Recipes.Register(SimpleClickGuide.TemplatePath, MakeClickGuide);
        Recipes.Register(DragGuideControl.TemplatePath, MakeDragGuide);
        Recipes.Register(QVGuideManager.TemplatePath, MakeGuide);
    }

    private static SceneObject MakeOverlay()
    {
        var root = new SceneObject("Guide");
        // Only this template brings its own canvas; the other three are drawn on that of whatever
        // they are put under.
        root.Add<Canvas>(static c => c.Order = Order);
        // AddDark's sheets start at half of this size, 80 and 70 from the middle, so both must
        // change together. GuideMaskControl also divides by it: a wanted 320 by 140 gives a scale
        // of 2 by 1, which moves the sheets along as children.
        var mask = Ui.Picture(root, "guide-hole", 0, 0, 160, 140).Object;
        AddDark(mask);
        var bubble = Ui.Place(root, "Bubble", 0, 0, 364, 128);
        var tail = Ui.Picture(bubble, "bubble-tail", 0, 0, 96, 96).Object;
        Ui.Picture(bubble, "bubble", 0, 0, 364, 128).Rect.Fill();
        var picture = Ui.Picture(bubble, "heart", 56, 3, 94, 94);
        picture.Object.Pin(0, 0.5f);
        var text = Ui.Label(bubble, "", 46, 3, 244, 114, 26);
        text.SmallestSize = 20;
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
        // The upper sheet has its middle at 70 + 1500 = 1570 and so covers 70 to 3070. The side
        // sheets are only 140 high, since an overlap would look darker in this translucent colour.
        const float far = 3000;
        foreach (var (x, y, width, height) in ((float, float, float, float)[])
            [(0, 70 + far / 2, far * 2, far), (0, -70 - far / 2, far * 2, far), (-80 - far / 2, 0, far, 140), (80 + far / 2, 0, far, 140)])
            Ui.Place(hole, "Dark", x, y, width, height).Add<Image>(static i => (i.Color, i.CatchesTouches) = (Shade, false));
    }

    private static Color Shade => Color.Hex("#3B1F3F80");

    /// <summary>Its finger's tip, in a pulsing ring, is the origin.</summary>
    internal static SpriteAnimation AddHand(SceneObject parent, bool hasRing = true)
    {
        // Added before the hand, so that the ring lies behind it.
        if (hasRing)
            Ui.Picture(parent, "guide-ring", 0, 0, GuideCircle.Size, GuideCircle.Size).Object.Add<GuideCircle>(static c =>
                (c.StartScale, c.EndScale, c.m_time, c.m_delaytime) = (new Vector3(0.35f), new Vector3(1.15f), 0.7f, 0.1f));
        // The offset is the reverse of HandReach.Tip (-20, 62), which brings the fingertip to the
        // parent's origin; change both together.
        var hand = Ui.Picture(parent, "hand-1", 20, -62, 144, 144).Object;
        // GuidingHand.IsOther compares this object's parent with the guide's own object, so the
        // hand must stay a direct child of the guide's root.
        hand.Add<GuidingHand>();
        return hand.Add<SpriteAnimation>(static a =>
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
        // This is the filling image, not the bar: the bar is its parent, and starts hidden.
        var meter = Meter.Make(root, "care", Vector2.Zero);
        root.Add<DragGuideControl>(g => (g._spriteAnimation, g.meter) = (hand, meter));
        root.SetActive(false);
        return root;
    }

    private static SceneObject MakeGuide()
    {
        var root = new SceneObject("Guide");
        InterfaceRect.For(root).Fill();
        var area = Ui.Place(root, "Area", 0, 0, 0, 0);
        SceneObject Pointer(string name, bool hasRing = false, bool taps = true)
        {
            var pointer = Ui.Place(root, name, 0, 0, 10, 10);
            var hand = AddHand(pointer, hasRing);
            // Switches off only the animation; the picture stays, with its first sprite.
            hand.Enabled = taps;
            return pointer;
        }
        var circle = Ui.Picture(root, "guide-ring", 0, 0, 130, 130).Object;
        // The picture points down, but an arrow is turned as one that points up.
        var arrow = Ui.Place(root, "Arrow", 0, 0, 110, 110);
        Ui.Picture(arrow, "guide-arrow", 0, 0, 110, 110).Transform.LocalEuler = new Vector3(0, 0, 180);
        var touch = Pointer("Touch", taps: false);
        var point = Ui.Picture(touch, "guide-ring", 0, 0, 90, 90);
        // The ring was added after the hand, and would otherwise cover it.
        point.Transform.SiblingIndex = 0;
        var mirrored = Pointer("Mirrored touch", taps: false);
        // Flipping the parent rather than the hand mirrors the offset too, so the fingertip stays
        // on the origin.
        mirrored.Transform.LocalScale = new Vector3(-1, 1, 1);
        var click = Pointer("Hand click", hasRing: true);
        var drag = Pointer("Drag", taps: false);
        root.Add<QVGuideManager>(g =>
        {
            (g.targetArrow, g.targetCircle) = (arrow.Add<TweenPosition>(static t => t.type = Ease.InOutSine), circle);
            (g.targetFinger, g.targetTouch, g.targetMirrorTouch, g.TouchPoint) = (Pointer("Finger", taps: false), touch, mirrored, point);
            (g.m_HandAnimation, g.m_HandClick, g.m_HandClickCircle) = (Pointer("Tap"), click, click.GetInChildren<GuideCircle>()!.Object);
            g.m_GuideArea = area.Add<QVGuideArea>(a =>
                (a.Collider_Up, a.Collider_Down, a.Collider_Left, a.Collider_Right) = (AddSheet(area), AddSheet(area), AddSheet(area), AddSheet(area)));
            g.m_GuideDrag = drag.Add<QVGuideDrag>(d =>
            {
                // Without a ring the hand's is the only image here; with one, the search could
                // give the ring.
                d.m_HandeImage = drag.GetInChildren<Image>()!;
                d.m_SpriteList = [.. "123".Select(static n => Resources.Load<Sprite>($"hand-{n}")!)];
            });
        });
        // Comes last, because the searches above, such as the one for GuideCircle, skip inactive
        // objects. The root itself stays active.
        for (var i = 0; i < root.ChildCount; i++) root.Child(i).SetActive(false);
        return root;
    }

    /// <summary>Nobody sees it, but it catches touches.</summary>
    private static InterfaceRect AddSheet(SceneObject area) =>
        Ui.Place(area, "Sheet", 0, 0, 0, 0).Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, true)).Rect;
}
