/*
 * Builds the spa's object tree in one call to Make and wires its components to each other. The
 * helpers each build one part and return the component or object that later steps need, so the
 * order in Make is bound by these results: the shower comes before the tools and the people, and
 * the beds before whatever reads their portraits. Nothing is kept here after the build; from then
 * on the state lives in the components and in SpaData.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>The spa: two beds with who lies on them, the tools that slide in below a face, and the shower.</summary>
internal static class SpaScene
{
    /// <summary>Seen only by the camera that draws over the picture.</summary>
    private const int EffectLayer = 5;

    /// <summary>From the floor to where the sparkles' own places begin, on people who sit.</summary>
    private const float EffectsBelow = -0.36f;

    /// <summary>Of the rings around what is left to do, in layout units.</summary>
    private const float PimpleMark = 40, DirtMark = 76;

    /// <summary>How far the portraits above the beds swell: they are all there is to press.</summary>
    private const float TagBeat = 1.16f;

    public static void Make()
    {
        var root = new SceneObject("Spa");
        var manager = root.Add<SpaSceneManager>(static m => (m.BackSceneID, m._useBasicDress) = (LumoSceneID.Map, true));
        var canvas = Ui.Canvas(root);
        // Has to run before the role buttons and the hints: it puts the two bed portraits first
        // into manager.portraits and adds the BedsView that is fetched further down.
        var sides = MakeSides(canvas, manager);
        // Tools in a hand pass before the wish, whose tail reaches to the hair.
        manager._taskTip = TaskTipControl.Create(Ui.Place(canvas, "Wish corner", -12, 0, 10, 10), new Vector2(370, 46));
        var panel = Ui.Group(canvas, "Panel");
        root.Add<SpaSceneUIControl>(u => (u._UIPanel, u._selectButtons, u.fading) = (panel, sides, panel.Add<CanvasGroup>()));

        var room = Rooms.Add("spa");
        var nozzle = MakeNozzle(root);
        MakeEffects(root);
        var (bar, plant) = (MakeBar(panel), MakePlant(panel, nozzle));
        panel.Add<SpaCategoryControl>(c => (c.m_CategoryScroll, c.m_PlantControl, c.m_NozzleView) = (bar, plant, nozzle));
        // Appends the role buttons' pictures, which makes the order of manager.portraits bride's
        // bed, groom's bed, bride's button, groom's button.
        foreach (var isGirl in (bool[])[true, false]) manager.portraits.Add(MakeRole(panel, isGirl)._iconSceneObject);
        // MakeNozzle has put this on the same object as the view it returns. Both people's marks
        // share this one shower.
        var shower = nozzle.Get<ShowerJets>()!;
        (manager.characterController_girl, manager.characterController_boy) = (MakePerson(room, panel, "bride", shower), MakePerson(room, panel, "groom", shower));

        Ui.Round(canvas, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Common_Back).Object.Pin(0, 1);
        var next = Ui.Done(canvas, "", 84, 82, 124).WithId(LumoUIButtonID.Common_Complete);
        manager.nextButton = next.Object.Pin(0, 0);
        (manager.notYet, manager.nextTask) = (NotYetButton.Over(next), NextBadge.On(next));
        var hints = Ui.Group(canvas, "Hints");
        // The guide reads tags[0] as the bride and tags[1] as the groom, hence the first two
        // portraits. Its firstHand is the very hand the tools use, so it counts as busy while that
        // hand is showing something.
        hints.Add<SpaIdleGuide>(g => (g.nextButton, g.tags, g.firstHand) = (manager.nextButton, [.. manager.portraits.Take(2).Select(static p => p.Object)], plant._dragGuideControl));
        var both = manager.Get<BedsView>()!.view = View(room, "main", 1);
        // The view of both beds has priority 1 and the close ones 0, so it outranks them at the
        // start. Left is the bride, as with the beds.
        root.Add<SpaSceneCameraControl>(c => (c._normalCamera, c._leftPos, c._rightPos) = (both, View(room, "bride"), View(room, "groom")));
    }

    /// <summary>
    /// Looks for "camera " plus the name below the room, so "bride" finds "camera bride". The room
    /// must hold an object of that name with a VirtualCamera on it, since null is not handled.
    /// </summary>
    private static VirtualCamera View(SceneObject room, string name, int priority = 0)
    {
        var view = room.FindBelow($"camera {name}")!;
        view.SetActive(true);
        var camera = view.Get<VirtualCamera>()!;
        camera.Priority = priority;
        return camera;
    }

    /// <summary>Each bed is a button, and so is the beating portrait above it.</summary>
    private static SceneObject MakeSides(SceneObject canvas, SpaSceneManager manager)
    {
        var sides = Ui.Group(canvas, "Sides");
        var view = manager.Object.Add<BedsView>();
        // Left comes first, so index 0 is the bride in the view's lists as well as in the
        // manager's.
        foreach (var key in (string[])["leftside", "rightside"])
        {
            var bed = Ui.Place(sides, key, 0, 0, 400, 500);
            // Unseen, but it still catches touches, which makes the whole bed area a button.
            bed.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, true));
            bed.Add<LumoUINormalButton>(b => b.ButtonKey = key);
            var tag = Ui.Button<LumoUITweenScaleButton>(sides, key, "role/tag-selected", 0, 0, 122, 122);
            tag.scaleRange = new LumoVector3Range(Vector3.One, new Vector3(TagBeat));
            view.beds.Add(bed);
            view.portraits.Add(tag.Object);
            manager.portraits.Add(Ui.Picture(tag.Object, "role/shade", 0, 0, 106, 106));
            MakeFinishedMark(tag.Object, key == "leftside", 40);
        }
        return sides;
    }

    /// <summary>
    /// The component sits on the portrait and not on the mark, so it stays active while the mark is
    /// hidden. A place of 40 puts the mark at (40, -40), the lower right.
    /// </summary>
    private static void MakeFinishedMark(SceneObject portrait, bool isGirl, float place)
    {
        var mark = Ui.Picture(portrait, "mark/worn", place, -place, 46, 49).Object;
        mark.SetActive(false);
        portrait.Add<FinishedMark>(m => (m.isGirl, m.mark) = (isGirl, mark));
    }

    private static SpaCharacterControl MakePerson(SceneObject room, SceneObject panel, string bed, ShowerJets shower)
    {
        var place = room.FindBelow(bed)!;
        var effects = new SceneObject("Effects", place);
        effects.Transform.LocalPosition = new Vector3(0, EffectsBelow, 0.12f);
        var (pimples, eyeBags) = (MakeGuide(panel, 6, PimpleMark, shower), MakeGuide(panel, 2, DirtMark, shower));
        return place.Add<SpaCharacterControl>(c =>
        {
            c._effectRoot = effects;
            // One guide fills both the girl's and the boy's field, so it is found whichever of
            // them is read. Each person gets guides of their own.
            c.m_GirlPimpleGuide = c.m_BoyPimpleGuide = pimples;
            c.m_GirlPouchGuide = c.m_BoyPouchGuide = eyeBags;
        });
    }

    private static SpaGuide MakeGuide(SceneObject panel, int count, float size, ShowerJets shower)
    {
        var guide = Ui.Group(panel, "Marks");
        // Hidden from the start, with all its rings already made; m_Icons holds exactly count of
        // them.
        guide.SetActive(false);
        // Below the tools, in the hand, too.
        guide.Transform.SiblingIndex = 0;
        return guide.Add<SpaGuide>(g =>
        {
            g.shower = shower;
            for (var i = 0; i < count; i++) g.m_Icons.Add(Ui.Picture(guide, "spa/spot", 0, 0, size, size).Object);
        });
    }

    private static LumoScrollControl MakeBar(SceneObject panel)
    {
        var bar = Ui.Shelf(panel, 84, 2, 150, 400, new Vector2(128), columns: 1);
        bar.Object.Pin(0, 0.5f);
        bar.GridGroup.Spacing = Vector2.Zero;
        return bar;
    }

    private static SpaPlantControl MakePlant(SceneObject panel, GameSpaNozzleItemView nozzle)
    {
        // It stands on the lower edge of the screen: the ties of long plaits would be scraps below it.
        var shelf = Ui.Place(panel, "Tools", 0, 0, 0, 150);
        (shelf.Rect!.AnchorMin, shelf.Rect.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        Ui.Card(shelf, "spa/shelf", 0, -9, 620, 154);
        // Lies exactly over the first card, made invisible, and is handed on as m_mask.
        var cover = Ui.Card(shelf, "spa/shelf", 0, -9, 620, 154);
        cover.Color = Color.Clear;
        var cheek = Ui.Place(panel, "Cheek", 96, -16, 10, 10);
        var hand = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath, panel)!;
        hand.sparesFace = true;
        // The hidden place is 220 units below the shown one, more than the card's height of 154,
        // so the shelf moves wholly out of its shown place.
        return shelf.Add<SpaPlantControl>(p =>
        {
            (p.m_ShowPos, p.m_HidePos) = (new Vector3(0, -300, 0), new Vector3(0, -520, 0));
            (p._dragGuideControl, p._guideEndPos, p.m_mask, p.nozzle) = (hand, cheek, cover.Object, nozzle);
            p.restingLook = SpaTemplates.MakeRestingLook();
        });
    }

    private static SwitchRoleButton MakeRole(SceneObject panel, bool isGirl)
    {
        // Counted from the top edge, to which the button is pinned. The two positions handed over
        // below count from the middle instead: at a height of 720 the bride's would be 360 - 71 =
        // 289, and 283 when selected.
        var y = isGirl ? -71 : -198;
        var button = Ui.Button<SwitchRoleButton>(panel, isGirl ? "role bride" : "role groom", "role/tag", -74, y, 104, 104);
        button.Object.Pin(1, 1);
        button._iconSceneObject = Ui.Picture(button.Object, "role/shade", 0, 0, 92, 92);
        MakeFinishedMark(button.Object, isGirl, 34);
        (button._targetIsGirl, button._tableImage) = (isGirl, button.MainImage!);
        (button._normalTable, button._selectTable) = (Resources.Load<Sprite>("role/tag")!, Resources.Load<Sprite>("role/tag-selected")!);
        (button._NormalPosY, button._SelectPosY) = (InterfaceSpace.Height / 2 + y, InterfaceSpace.Height / 2 + y - 6);
        return button;
    }

    private static GameSpaNozzleItemView MakeNozzle(SceneObject root)
    {
        // The water hangs on the shower and moves with it; splashes and threads hang on the root,
        // so moving or turning the shower does not carry them along.
        var nozzle = new SceneObject("Shower", root);
        // Children know it by its holes: half of its front is turned to them.
        var rose = SceneObject.Instantiate(Resources.Load<SceneObject>("rooms/props/shower_head")!, nozzle);
        rose.Transform.LocalEuler = new Vector3(24, 116, 0);
        // Reaches from -0.025 to 0.025 in x, -0.065 to 0.025 in y and -0.027 to 0.001 in z, which
        // holds the water's start at (0.012, 0, -0.02). Check this again when moving either.
        nozzle.Add<BoxCollider>(static c => (c.Center, c.Size) = (new Vector3(0, -0.02f, -0.013f), new Vector3(0.05f, 0.09f, 0.028f)));
        var water = new SceneObject("Water", nozzle);
        // The water flies to the left, so that the shower doesn't hide what it washes. It begins inside the collider above, or it would end there.
        (water.Transform.LocalPosition, water.Transform.LocalEuler) = (new Vector3(0.012f, 0, -0.02f), new Vector3(4.5f, 14, 0));
        // The drops stay fully transparent, as their alpha is 0 at both ends, but they do collide.
        // At 60 a second and 0.25 seconds of life about 15 exist at once, well below 40, and they
        // fly some 0.65 to 0.8 units.
        var drops = SpaEffects.Add(water, "water", new EmitterSettings
        {
            Loops = true, Rate = 60, MaxCount = 40, Shape = EmitterShape.Cone, Reach = new Vector3(0.011f), Angle = 3, Frame = 0,
            Life = 0.25f, Speed = (2.6f, 3.2f), Size = (0.004f, 0.007f), Turn = 0, Gravity = new Vector3(0, -0.5f, 0), Collides = true, AlphaOverAge = new Curve((0, 0), (1, 0)),
        });
        drops.SortOrder = SpaEffects.BeforeFace;
        var head = water.Add<LumoMakeupShowerhead>();
        var splashes = SpaEffects.Add(new SceneObject("Splashes", root), "splash", new EmitterSettings { AlphaOverAge = Curve.One, LeavesBehind = true });
        var threads = new SceneObject("Threads", root).Add<ThreadRenderer>(static t => t.Texture = Resources.Load<Texture>("rooms/effects/jet"));
        splashes.SortOrder = threads.SortOrder = SpaEffects.BeforeFace;
        nozzle.Add<ShowerJets>(j => (j.shower, j.rose, j.threads, j.splashes) = (head, rose, threads, splashes));
        return nozzle.Add<GameSpaNozzleItemView>(n => (n.waterShowerhead, n.eraseMask) = (head, Resources.Load<Texture>("brush/brush")!));
    }

    private static void MakeEffects(SceneObject root)
    {
        var above = new SceneObject("Effect camera", root);
        // Layer 5 becomes the bit 32, and the effects below must be made on that same layer.
        // Clearing only depth keeps the finished picture but lets no face hide the effects.
        // SpaParticleControl fetches this camera from its own object and takes its layers away
        // from the main one, so both components belong together here.
        above.Add<Camera>(static c => (c.Depth, c.Clear, c.Layers) = (1, ClearMode.Depth, 1 << EffectLayer));
        above.Add<CameraBrain>();
        above.Add<SpaParticleControl>(p =>
        {
            p.m_pimple = SpaEffects.Pimple(root, EffectLayer);
            p.m_Steam = SpaEffects.Steam(root, EffectLayer);
            p.m_Perfume = SpaEffects.Perfume(root, EffectLayer);
        });
    }
}
