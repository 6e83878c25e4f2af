using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The cake designers of the shops, the cake's own little stage, and what sparkles when something is put on it.</summary>
internal static class CakeTemplates
{
    private const float PitchX = 164, PitchY = 182, TabPitch = 122;

    /// <summary>The picture on the green button's edge has to be on the panel, too: right below the button, where its tick stays free.</summary>
    private static readonly Vector2 RoomForNext = new(16, -10), Next = new(62, -57);

    public static void Register()
    {
        foreach (var shop in WeddingChoices.CakeShops) Recipes.Register($"wedding_popup_cake_{shop.Number.Padded(2)}", () => MakeDesigner(shop));
        Recipes.Register("cakemake_3D", MakeCakeView);
        Recipes.Register("cakeparticle_ribbon_01", static () => MakeSparkles("#FF8FB1", "#FFFFFF"));
        Recipes.Register("cakeparticle_ribbon_02", static () => MakeSparkles("#FFD166", "#FF8FB1"));
        Recipes.Register("cakeparticle_ribbon_03", static () => MakeSparkles("#A99BF0", "#FFFFFF"));
        Recipes.Register("cake_particle_01", static () => MakeSparkles("#FFD166", "#FFFFFF"));
    }

    /// <summary>
    /// The cake on the desk before the couple, the wishes above them; on the right tabs, things to choose, and the green button in the ninth place.
    /// </summary>
    private static SceneObject MakeDesigner(CakeShop shop)
    {
        var root = PreparationPanel.MakeTall("Cake designer", out var panel);
        var stage = Ui.Place(panel.Parent!, "Stage", PreparationPanel.CoupleX, 0, 444, 676);
        // Its top stands between their faces and touches neither, its foot on the desk.
        // Its middle is the cake's: there the couple looks.
        var place = Ui.Place(stage, "On the desk", 24, -90, 335, 347);
        Ui.Picture(place, "fly-light", 12, -129, 380, 84).Color = Ui.Plum.WithAlpha(0.8f);
        Ui.Picture(place, "fly-light", 2, -136, 220, 44).Color = Ui.Plum;
        var picture = Ui.Place(place, "Cake", -2, 60, 308, 485).Add<TextureImage>();
        var turnArea = picture.Object.Add<CakeTurnArea>();
        var turnButton = Ui.Round<CakeRotateButton>(stage, "CakeTurn", "round-lilac", "turn", -140, -318, 88);
        turnButton.icon = turnButton.Object.Child(0).Get<Image>()!;
        var tabs = shop.Categories.Select((category, i) => MakeTab(panel, category, (i - (shop.Categories.Count - 1) / 2f) * TabPitch)).ToList();
        // Whoever lets go half-way meant the cake, too.
        var cake = picture.Object.Add<DropPlace>(static p => p.Room = 90);
        var items = Enumerable.Range(0, 8).Select(i => MakeItem(panel, cake, (i % 3 - 1) * PitchX, 128 - i / 3 * PitchY)).ToList();
        var view = root.Add<WeddingCakePopup>(v =>
            (v.type, v.tabs, v.items, v.m_RawImageCake, v.turnArea, v.m_RotateButton) = (TaskType.Cake, tabs, items, picture, turnArea, turnButton));
        view.showpiece = place;
        PreparationPanel.FinishTall(view, panel, new Vector2(PitchX, 128 - 2 * PitchY) - RoomForNext);
        view.nextTask.badge.Rect!.AnchoredPosition = Next;
        view.notYet = NotYetButton.Over(view.m_ButtonOK).Object;
        // The arrow leads to the couple, as everywhere; this one to the other shops.
        var shops = Ui.Round(stage, "", "round-cream", shop.Picture, -40, -318, 88).WithId(LumoUIButtonID.Wedding_Popup_Back).Object;
        shops.Child(0).Rect!.Size = new Vector2(60);
        return root;
    }

    private static CakeCategoryButton MakeTab(SceneObject panel, CakeCategory category, float x)
    {
        var sprite = SpriteOf(category);
        var tab = Ui.Button<CakeCategoryButton>(panel, "CakeTab", sprite, x, 276, 100, 106);
        (tab.category, tab.sprite, tab.picture, tab.clickAudio) = (category, sprite, tab.Get<Image>()!, GameAudioId.button_click_01);
        return tab;
    }

    private static CakeItemButton MakeItem(SceneObject panel, DropPlace cake, float x, float y)
    {
        // Cream and white icing would vanish on white paper.
        var button = Ui.Button<CakeItemButton>(panel, "CakeItem", "card-sky", x, y, 158, 174);
        var sign = Ui.Picture(button.Object, "card-sky-selected", 0, 0, 158, 174).Object;
        var icon = Ui.Picture(button.Object, "ico/cake/cake_001", 0, 3, 154, 154);
        icon.KeepsShape = true;
        (button.icon, button.sign, button.clickAudio) = (icon, sign, GameAudioId.button_click_15);
        (button.m_DragTrans, button.m_Goal, button.m_EnableBackAnimation) = (icon.Object, cake, true);
        return button;
    }

    private static string SpriteOf(CakeCategory category) => category switch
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
        var camera = new SceneObject("Camera", root).Add<Camera>(static c => (c.FieldOfView, c.Background) = (15, Color.Clear));
        // As steeply from above as the office's camera sees the desk.
        camera.Transform.LookFrom(new(0, 1.24f, 3.65f), new(0, 0.28f, 0));
        var turning = new SceneObject("Turning", root);
        var stand = CakeStageControl.Create(turning);
        root.Add<WeddingCakeView>(v => (v.Camere, v.RotateControl, v.stand) = (camera, CakeRotateControl.Create(turning), stand));
        // In a meeting the light comes from behind the desk; the cake is seen from there, too.
        root.Transform.LocalEuler = new Vector3(0, 180, 0);
        return root;
    }

    /// <summary>They trickle down round the cake: above it they would stick to the couple's faces.</summary>
    private static SceneObject MakeSparkles(string first, string second)
    {
        var sparkles = new SceneObject("Sparkles");
        sparkles.Transform.LocalPosition = new Vector3(0, 0.2f, 0);
        sparkles.Add<ParticleSystem>(p => p.Emitter = new EmitterSettings
        {
            Burst = 60,
            Duration = 0.1f,
            Reach = new Vector3(0.28f, 0.2f, 0.28f),
            Speed = (0.05f, 0.2f),
            Size = (0.02f, 0.06f),
            Life = (0.5f, 1.1f),
            Gravity = new Vector3(0, -0.4f, 0),
            Colors = [Color.Hex(first), Color.Hex(second)],
        });
        return sparkles;
    }
}
