/*
 * Builds the step buttons, tool shelves and trays of the spa in code, and registers a recipe for
 * each under the name by which it is requested. Register must therefore run before the first
 * request. A shelf is built along one path: MakeRow opens a row and a loose hand, AddTool and the
 * helpers around it add tools and fill in their fields, and Finish hangs the hand into the row and
 * returns it. The tools depend on this wiring, as they use many of the fields without checking for
 * null.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>The steps on the bar, the tools of each step, and the trays.</summary>
internal static class SpaTemplates
{
    /// <summary>Of a tool on the shelf and in the hand, in layout units.</summary>
    private const float RestSize = 142, HandSize = 176;

    /// <summary>In the hand it looks as the face will show it.</summary>
    private const string StripPicture = "Spa_boy/strip";

    /// <summary>
    /// Replaces the square HandSize that AddTool gives the picture, and sizes the shadow as well,
    /// so that the two match.
    /// </summary>
    private static readonly Vector2 StripSize = new(68, 57);

    /// <summary>Foam lies on a face as lumps, and nothing is painted; but whatever washes a face wants a picture, too.</summary>
    private static readonly byte[] FoamShade = [232, 232, 240, 255];

    public static void Register()
    {
        Recipes.Register(SpaCategoryButton.TemplatePath, MakeStep);
        Recipes.Register("particle_spa_face", SpaEffects.MakeFaceSparkles);
        // The numbers are the x places of the slots: two that lie 104 units apart here, and a
        // single one in the middle for the strip.
        Recipes.Register(SpaTrayView.TemplatePath, static () => MakeTray(-52, 52));
        Recipes.Register(SpaTrayView.StripTemplatePath, static () => MakeTray(0));
        // A shelf's key must be what GetPlantName returns, because SpaPlantControl instantiates by
        // that name. Both cleansers share a builder, and the category passed in picks the sprite.
        Recipes.Register(SpaCategory.Cleanser.GetPlantName(), static () => MakeCream(SpaCategory.Cleanser));
        Recipes.Register(SpaCategory.Cleanser_Boy.GetPlantName(), static () => MakeCream(SpaCategory.Cleanser_Boy));
        Recipes.Register(SpaCategory.Mask.GetPlantName(), MakeMask);
        Recipes.Register(SpaCategory.Pimple.GetPlantName(), MakePimple);
        Recipes.Register(SpaCategory.Mix.GetPlantName(), MakeMix);
        Recipes.Register(SpaCategory.Mix_Boy.GetPlantName(), MakeMixBoy);
    }

    private static SceneObject MakeStep()
    {
        var step = new SceneObject("Step");
        InterfaceRect.For(step).Size = new Vector2(128);
        var ground = Ui.Card(step, "ico_bg", 0, 0, 114, 121);
        var icon = Ui.Picture(ground.Object, SpaCategory.Cleanser.GetSpriteName_Normal(), 0, 6, 90, 90);
        // Shrinks the icon of 90 units to about 65 (90 * 0.72 = 64.8).
        icon.Transform.LocalScale = new Vector3(0.72f);
        var done = Ui.Picture(ground.Object, "mark/worn", 38, -30, 46, 49).Object;
        var wish = MakeWishMark(ground.Object, new Vector2(38, 42));
        // Added last, as its fields point at the parts made above. The ground is handed over
        // twice, as object and as picture.
        step.Add<SpaCategoryButton>(b =>
        {
            (b.m_BgImage, b._bgImage, b.m_Icon, b.m_FinishedObj, b.wishMark) = (ground.Object, ground, icon, done, wish);
            (b.m_normalPosY, b.m_selectPosy, b.clickAudio) = (0, 4, GameAudioId.button_click_14);
        });
        return step;
    }

    /// <summary>
    /// Returned inactive, so the mark stays unseen until the button or tool that holds it switches
    /// it on.
    /// </summary>
    private static SceneObject MakeWishMark(SceneObject parent, Vector2 place)
    {
        var mark = Ui.Picture(parent, "mark/wished", place.X, place.Y, 46, 49).Object;
        mark.SetActive(false);
        return mark;
    }

    /// <summary>A row of tools; what they carry hangs above them.</summary>
    private static (SceneObject Row, SceneObject Hand) MakeRow(string name)
    {
        var row = new SceneObject(name);
        InterfaceRect.For(row).Fill();
        // SpaPlantControl.SetLayout adds to this spacing. With its default widths that is nothing
        // at 1024 units, 35 at 1344 and 70 at 1664, where 36 becomes 106.
        row.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (36, Align.Middle));
        return (row, new SceneObject("Hand"));
    }

    /// <summary>
    /// The last call of each shelf builder: the hand joins the row after the tools, so what it
    /// carries is drawn over them. Being ignored by the layout, it takes no place between them.
    /// </summary>
    private static SceneObject Finish((SceneObject Row, SceneObject Hand) made)
    {
        made.Hand.Transform.SetParent(made.Row.Transform);
        InterfaceRect.For(made.Hand);
        made.Hand.Add<LayoutSize>(static l => l.IsIgnored = true);
        return made.Row;
    }

    /// <param name="parent">The row, or something in it.</param>
    /// <param name="hand">Carries the picture of the tool in use.</param>
    /// <param name="step">What it does.</param>
    /// <param name="rest">Its sprite on the shelf.</param>
    /// <param name="inHand">Its sprite in the hand.</param>
    /// <param name="tip">Where on that sprite it works, as shares from the lower left.</param>
    /// <param name="feeling">See <see cref="SpaDragButton.feeling"/>.</param>
    private static T AddTool<T>(SceneObject parent, SceneObject hand, SpaCategory step, string rest, string inHand, Vector2 tip, string feeling)
        where T : SpaDragButton, new()
    {
        var tool = Ui.Place(parent, step.ToString(), 0, 0, 150, 140);
        // Made before the icon, so it lies beneath it. Its offset puts it 5 units to the right of
        // the resting picture and 7 below it (9 against 16).
        var shadow = AddFormShadow(tool, rest, new Vector2(5, 9), new Vector2(RestSize));
        var place = Ui.Place(tool, "Place", 0, 0, 10, 10);
        var icon = Ui.Place(tool, "Icon", 0, 0, 10, 10);
        var lying = Ui.Picture(icon, rest, 0, 16, RestSize, RestSize).Object;
        // Shifts the sprite so that its tip falls on the icon's centre. For the squeezer's tip
        // (0.27, 0.13) that is 0.23 * 176 = 40.5 to the right and 0.37 * 176 = 65.1 up; a tip of
        // 0.5 leaves the sprite centred. Whatever is placed at 0, 0 in the icon therefore sits at
        // the tip.
        var used = Ui.Picture(icon, inHand, (0.5f - tip.X) * HandSize, (0.5f - tip.Y) * HandSize, HandSize, HandSize).Object;
        used.SetActive(false);
        var done = Ui.Picture(tool, "mark/worn", 36, -30, 42, 45).Object;
        done.SetActive(false);
        var wish = MakeWishMark(tool, new Vector2(52, 54));
        // A clear picture on the tool itself catches touches over the whole 150 by 140 area, gaps
        // in the drawing included.
        var touched = tool.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, true));
        return tool.Add<T>(t =>
        {
            (t.m_Icon, t.m_IconPos, t.m_DragRoot, t.m_Shadow, t.m_category) = (icon, place, hand, shadow, step);
            (t.restLook, t.handLook, t.doneMark, t.wishMark, t.feeling) = (lying, used, done, wish, feeling);
            (t.m_MainImage, t.m_EnableBackAnimation, t.m_LiftedSize, t.ButtonKey) = (touched, true, 0, step.ToString());
        });
    }

    /// <summary>A shadow of the thing's own form: many faint pictures of it make a soft edge.</summary>
    private static SceneObject AddFormShadow(SceneObject parent, string sprite, Vector2 place, Vector2 size)
    {
        var shadow = Ui.Place(parent, "Shadow", place.X, place.Y, 10, 10);
        // Nine copies, shifted by up to 3 units. Where all overlap, their opacity of 0.045 adds up
        // to about 0.34 (1 - 0.955^9); towards the rim fewer overlap, and it fades.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (3, 0), (-3, 0), (0, 3), (0, -3), (2, -2), (-2, 2), (2, 2), (-2, -2)])
            Ui.Picture(shadow, sprite, x, y, size.X, size.Y).Color = Color.Hex("#123A48").WithAlpha(0.045f);
        return shadow;
    }

    private static SceneObject MakeCream(SpaCategory step)
    {
        var made = MakeRow("Cleanser");
        var sprite = step == SpaCategory.Cleanser ? "spa/cleanser" : "spa/cleanser_boy";
        // The spread passes a fresh array, so the shared FoamShade can't be changed through the
        // texture.
        var foam = AddCream(made.Row, made.Hand, step, sprite, new Texture(1, 1, [.. FoamShade]), new Vector2(0.1f, 0.04f), "face_cool");
        foam.bubbles = SpaEffects.Lather(Ui.Place(foam.m_Icon, "Bubbles", 0, 0, 10, 10));
        // AddPicture takes towels and duck out of the layout, so the cream stays alone in the
        // middle of the row.
        AddPicture(made.Row, "spa/towels", -190);
        foam.duck = AddPicture(made.Row, "spa/duck", 190).Add<SpaDuck>();
        return Finish(made);
    }

    /// <summary>Something nice behind a lonely tool: small and pale, or children would try to take it.</summary>
    private static SceneObject AddPicture(SceneObject row, string sprite, float x)
    {
        var back = Ui.Picture(row, sprite, x, 10, 88, 88);
        // Having a material of its own also keeps the picture out of SpaPlantControl.ShowMask,
        // which skips such pictures; otherwise HideMask would reset it to null and the pale look
        // would be lost.
        back.Material = MakeRestingLook();
        var picture = back.Object;
        picture.Add<LayoutSize>(static l => l.IsIgnored = true);
        return picture;
    }

    /// <summary>Of what can't be taken: pale with the shelf's colour, and solid.</summary>
    public static Material MakeRestingLook()
    {
        var look = new Material("Interface");
        look.SetColor("_Veil", Color.Hex("#E0F3EC").WithAlpha(0.28f));
        return look;
    }

    private static SpaCleanserButton AddCream(
        SceneObject parent, SceneObject hand, SpaCategory step, string sprite, Texture look, Vector2 tip, string feeling)
    {
        // The name of the hand sprite is derived: "spa/mask" leads to "spa/mask-hand", so a sprite
        // passed in here needs a partner with that ending.
        var cream = AddTool<SpaCleanserButton>(parent, hand, step, sprite, sprite + "-hand", tip, feeling);
        cream.canvasMask = look;
        return cream;
    }

    private static SceneObject MakeMask()
    {
        var made = MakeRow("Mask");
        // The cream gets a parent of its own instead of lying in the row directly, because
        // SpaMaskControl is given the cream and the plate as two groups.
        var mask = Ui.Place(made.Row, "Mask", 0, 0, 150, 140);
        AddCream(mask, made.Hand, SpaCategory.Mask, "spa/mask", Resources.Load<Texture>("Spa/canvas_mask")!, new Vector2(0.16f, 0.08f), "face_tickle").brushed = Resources.Load<Texture>("Spa/canvas_mask_brushed");
        var plate = Ui.Place(made.Row, "Cucumbers", 0, 0, 250, 140);
        Ui.Picture(plate, "spa/tray", 0, 3, 236, 236);
        // Between the tray and the slices, so that the flowers lie on the one and under the
        // others.
        AddFlowers(plate, 11);
        AddSlice(plate, -54);
        AddSlice(plate, 54);
        made.Row.Add<SpaMaskControl>(m => (m.m_MaskParent, m.m_CucumberParent) = (mask, plate));
        return Finish(made);
    }

    /// <summary>
    /// AddTool isn't used for a slice, so its shadow, picture and touch area are put together here,
    /// the shadow first to lie lowest.
    /// </summary>
    private static void AddSlice(SceneObject plate, float x)
    {
        var slice = Ui.Place(plate, "Slice", x, 10, 108, 108);
        AddFormShadow(slice, "spa/cucumber", new Vector2(3, -9), new Vector2(110));
        Ui.Picture(slice, "spa/cucumber", 0, 0, 108, 108);
        var touched = slice.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, true));
        slice.Add<SpaPasteButton>(s => (s.m_IconImage, s.ButtonKey, s.m_AutoMoveSpeed, s.m_TargetScale, s.m_TrayScale) = (touched, "cucumber", 2, 1.3f, 0.85f));
    }

    private static SceneObject MakePimple()
    {
        var made = MakeRow("Pimples");
        // Both tools are the same component; only the category tells them apart, which
        // SpaPimpleButton.IsSwab reads.
        foreach (var (step, sprite, tip) in ((SpaCategory, string, Vector2)[])
            [(SpaCategory.Pimple, "spa/squeezer", new(0.27f, 0.13f)), (SpaCategory.PimpleSwab, "spa/swab", new(0.22f, 0.1f))])
            AddTool<SpaPimpleButton>(made.Row, made.Hand, step, sprite, sprite, tip, "").canvasMask = Resources.Load<Texture>("brush/brush")!;
        // SpaPimpleButton looks for its particle system among the children of its own parent, so
        // the puff must hang in the row beside the tools. Another particle system placed in this
        // row could be found in its stead.
        var puff = Ui.Place(made.Row, "Puff", 0, 0, 10, 10);
        puff.Add<LayoutSize>(static l => l.IsIgnored = true);
        SpaEffects.Add(puff, "foam", new EmitterSettings
        {
            Duration = 0.3f, Burst = 9, Reach = new Vector3(10), Life = (0.35f, 0.55f), Speed = (15, 60), Size = (18, 32), Drag = 3,
            SizeOverAge = new Curve((0, 0.4f), (0.3f, 1), (1, 0.8f)), AlphaOverAge = new Curve((0, 1), (0.6f, 0.9f), (1, 0)),
        });
        return Finish(made);
    }

    private static SceneObject MakeMix()
    {
        var made = MakeRow("Care");
        // The order of these calls is the order of the tools in the row.
        AddSteamer(made, SpaCategory.Steam, "spa/steamer");
        AddConcealer(made);
        var nozzle = new Vector2(0.22f, 0.9f);
        var perfume = AddTool<SpaPerfumeButton>(made.Row, made.Hand, SpaCategory.Perfume, "spa/perfume", "spa/perfume", nozzle, "");
        AddMeter(perfume, "scent");
        return Finish(made);
    }

    private static void AddConcealer((SceneObject Row, SceneObject Hand) made)
    {
        var tip = new Vector2(0.14f, 0.08f);
        var sponge = AddTool<SpaConcealerButton>(made.Row, made.Hand, SpaCategory.Concealer, "spa/concealer", "spa/concealer-hand", tip,
            "face_tickle");
        // Its jar is small: elsewhere the tick would lie beside it.
        sponge.doneMark.Rect!.AnchoredPosition = new Vector2(6, -30);
        // Lies at the icon's centre, which is the sponge's tip, and moves along with the icon.
        var powder = Ui.Place(sponge.m_Icon, "Powder", 0, 0, 10, 10);
        sponge.m_Particle = SpaEffects.Add(powder, "powder", new EmitterSettings
        {
            Loops = true, Rate = 12, Reach = new Vector3(6), Life = (0.4f, 0.7f), Speed = (20, 60), Size = (24, 44), Drag = 2,
            Colors = [Color.Hex("#F7D3B5")], AlphaOverAge = new Curve((0, 0.5f), (1, 0)), SizeOverAge = new Curve((0, 0.4f), (1, 1.4f)),
        });
    }

    private static void AddSteamer((SceneObject Row, SceneObject Hand) made, SpaCategory step, string sprite) =>
        AddMeter(AddTool<SpaSteamButton>(made.Row, made.Hand, step, sprite, sprite, new Vector2(0.07f, 0.8f), "face_sigh"), "steam");

    /// <summary>
    /// A SpaTimedButton can't do without this call: its drag start uses m_Progress, and Outlet uses
    /// m_ParticlePos, neither with a check for null.
    /// </summary>
    private static void AddMeter(SpaTimedButton tool, string fill)
    {
        tool.m_Progress = Meter.Make(tool.m_Icon, fill, new Vector2(66, -168));
        // At the icon's centre, so the tip passed to AddTool decides where steam or scent comes
        // out: (0.07, 0.8) is the upper left of the steamer's sprite.
        tool.m_ParticlePos = Ui.Place(tool.m_Icon, "Outlet", 0, 0, 10, 10);
    }

    private static SceneObject MakeMixBoy()
    {
        var made = MakeRow("His care");
        // Its place stays free while it lies on the nose.
        var place = Ui.Place(made.Row, "Strip", 0, 0, 150, 140);
        var strip = AddTool<SpaNosestripButton>(place, made.Hand, SpaCategory.Nosestrip, "spa/nosestrip", StripPicture, new Vector2(0.5f), "");
        (strip.m_EnableBackAnimation, strip.speed) = (false, 2);
        // Only after AddTool, as it rebuilds the handLook made there.
        LiftStrip(strip);
        strip.usedLook = Ui.Picture(strip.m_Icon, "Spa_boy/strip_used", 0, 0, 120, 94).Object;
        strip.usedLook.SetActive(false);
        strip.m_ProcessImage = Meter.Make(strip.m_Icon, "care", Vector2.Zero);
        var mark = Ui.Picture(made.Row, "spa/spot", 0, 0, 70, 70).Object;
        // Keeps the mark from taking a place in the row, as it would otherwise push the tools
        // apart.
        mark.Add<LayoutSize>(static l => l.IsIgnored = true);
        mark.SetActive(false);
        AddTool<SpaPouchButton>(made.Row, made.Hand, SpaCategory.Pouch, "spa/roller", "spa/roller", new Vector2(0.33f, 0.185f), "");
        AddSteamer(made, SpaCategory.Steam_Boy, "spa/steamer_boy");
        made.Row.Add<SpaNosestripControl>(c => (c.m_Guide, c.guidePos) = (mark, new Vector3(0, 27, 0)));
        return Finish(made);
    }

    /// <summary>White on a white shelf it is seen by its shadow.</summary>
    private static void LiftStrip(SpaNosestripButton strip)
    {
        // A new holder for shadow and picture, which takes over as handLook, so that switching one
        // object shows or hides both.
        var look = Ui.Place(strip.m_Icon, "Lifted", 0, 0, 10, 10);
        strip.handLook.Rect!.Size = StripSize;
        AddFormShadow(look, StripPicture, new Vector2(1, -3), StripSize);
        // After the shadow, to lie above it. Keeping its local values leaves the picture at the
        // holder's centre, as its tip of 0.5 gave it no shift.
        strip.handLook.Transform.SetParent(look.Transform, ReparentMode.KeepLocalValues);
        // AddTool left the picture inactive. From now on only the holder is switched, and without
        // this line it would show a shadow alone.
        strip.handLook.SetActive(true);
        look.SetActive(false);
        strip.handLook = look;
    }

    /// <summary>Seen on a tray while nothing else lies there: without them it would be a pale oval.</summary>
    private static void AddFlowers(SceneObject tray, float up)
    {
        // The height passed in raises all three alike: with 11, the first daisy lies at 25 instead
        // of 14.
        foreach (var (flower, x, y) in ((string, float, float)[])[("daisy", -48, 14), ("violet", 4, 30), ("daisy", 58, 8)])
            Ui.Picture(tray, $"paper/pressed-{flower}", x, y + up, 64, 48);
    }

    /// <summary>Comes from below, between the shelf and the narrowest screen's edge.</summary>
    private static SceneObject MakeTray(params float[] slots)
    {
        var tray = new SceneObject("Tray");
        InterfaceRect.For(tray).Size = new Vector2(250, 130);
        var table = Ui.Place(tray, "Table", 0, 0, 10, 10);
        // Tray, flowers and slots all hang in the table, so one scale shrinks them together: slots
        // 104 units apart end up about 77 apart.
        table.Transform.LocalScale = new Vector3(0.74f);
        Ui.Picture(table, "spa/table", 0, -96, 280, 320);
        Ui.Picture(table, "spa/tray", 0, -8, 250, 250);
        AddFlowers(table, 0);
        tray.Add<SpaTrayView>(t =>
        {
            // Start and end are the same, so it leaves the way it came. The way up is 336 units,
            // which at SpaTrayView's speed takes about 0.22 seconds if its parent is scaled like
            // the canvas.
            t.m_StartPos = t.m_EndPos = new Vector3(410, -540, 0);
            t.m_TartetPos = new Vector3(410, -204, 0);
            // One empty place for each number, in the same order, so index 0 is the left slot of
            // two. With a single slot, GetIconPosTrans(1) gives null.
            t.m_IconPosTranses = Array.ConvertAll(slots, x => Ui.Place(table, "Slot", x, 6, 10, 10));
        });
        return tray;
    }
}
