/*
 * Registers, under the paths by which they are asked for, the builders of the make-up panel, its
 * category, item and hair colour buttons, and two particle effects. Register only ties path to
 * builder; the objects are built by the Make methods, which lean on BeautyTemplates for the common
 * layout and then set what is particular to make-up. MakeSparkles is also called directly by
 * MakeupScene, with a wider reach for the hair.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>The make-up panel, its buttons, and what sparkles and flies.</summary>
internal static class MakeupTemplates
{
    private const string Room = "make-up";

    /// <summary>Three columns, with the room that the catalogue leaves beside them, are wider than the panel.</summary>
    private const float ListScale = 0.93f;

    private static readonly Color[] Pinks = [Color.Hex("#FFF3F7"), Color.Hex("#FDDCE7"), Color.Hex("#F9C6D8")];

    /// <summary>
    /// Has to run before anything is instantiated by these paths, such as the cloud in
    /// MakeupSneeze. Most paths are constants of the classes concerned, so both sides change
    /// together.
    /// </summary>
    public static void Register()
    {
        Recipes.Register(GameMakeupPopupView.TemplatePath, MakePanel);
        Recipes.Register(MakeupCategoryButton.DefaultMakeupCategoryPath, BeautyTemplates.MakeCategory<MakeupCategoryButton>);
        // These are endings of paths, not enum names: EyeLash has a capital L here, unlike
        // GameMakeupCategory.Eyelash.
        foreach (var name in (string[])["Eyecolor", "EyeLash", "Lipstick", "Eyebrow", "Beard", "Moustache"])
            Recipes.Register("templates/Makeup_Item_" + name, MakeItem);
        Recipes.Register(MakeupHairColorButton.TemplatePath, MakeHairColor);
        Recipes.Register(MakeupEffectControl.ParticlePath, static () => MakeSparkles("Sparkles", new Vector2(0.038f)));
        Recipes.Register(MakeupSneeze.CloudPath, MakeCloud);
    }

    private static SceneObject MakePanel()
    {
        var root = BeautyTemplates.MakePanel<GameMakeupPopupView, MakeupCategoryButton>("Make-up", Room, "dressupClose");
        var panel = root.Get<GameMakeupPopupView>()!;
        panel._boyHideButton.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_makeup_boyLabel);
        panel._girlHideButton.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_makeup_girlLabel);
        var paper = panel._categoryScroll.Parent!;
        // Five rows of two, even ones left and odd ones right: i / 2 drops the remainder, so 4 and
        // 5 share the height 230 - 2 * 116 = -2. Sibling index 0 puts each lamp ahead of the
        // paper's other children.
        for (var i = 0; i < 10; i++)
            Ui.Picture(paper, $"{Room}/lamp", i % 2 == 0 ? -193 : 193, 230 - i / 2 * 116, 62, 62).Transform.SiblingIndex = 0;
        // Dividing the size by the scale set below keeps the visible frame as it was: 93 units
        // become 100, shown at 0.93 as 93 again. Only the content shrinks.
        var list = panel._itemScroll;
        (list.Object.Rect!.AnchoredPosition, list.Object.Rect.Size) = (new Vector2(-7, -20), list.Object.Rect.Size / ListScale);
        list.Transform.LocalScale = new Vector3(ListScale, ListScale, 1);
        BeautyTemplates.OpenBelow(list, GameMakeupData.RoomBelow);
        return root;
    }

    private static SceneObject MakeItem()
    {
        var item = BeautyTemplates.MakeItem<MakeupItemButton>(Room, static (b, card) =>
        {
            (b.m_Icons, b._iconsOutline, b.m_selectedIcon) = (card.Icon, card.Outline, card.Mark);
            BeautyTemplates.LetOut(b, card);
        });
        // In a list at ListScale this comes to 1.2 * 0.93, about 1.12.
        item.Transform.LocalScale = new Vector3(1.2f, 1.2f, 1);
        return item;
    }

    private static SceneObject MakeHairColor() =>
        BeautyTemplates.MakeItem<MakeupHairColorButton>(Room, static (b, card) =>
        {
            // The shared card brings an outline, but this button is given only icon and mark, so
            // it is hidden.
            card.Outline.Object.SetActive(false);
            (b.m_Icons, b.m_selectedIcon) = (card.Icon, card.Mark);
        });

    /// <summary>A ring of little stars that opens and goes out.</summary>
    public static SceneObject MakeSparkles(string name, Vector2 reach)
    {
        var sparkles = new SceneObject(name);
        sparkles.Add<ParticleSystem>(p =>
        {
            (p.Texture, p.SheetColumns, p.SheetRows) = (Resources.Load<Texture>("rooms/effects/sparkle"), 2, 2);
            // A head would cut them into slivers.
            (p.IsInFront, p.SortOrder) = (true, 1);
            // The burst of 7 and 8 a second over 0.4 seconds make about ten stars.
            p.Emitter = new EmitterSettings
            {
                Duration = 0.4f, Burst = 7, Rate = 8, Life = (0.5f, 0.9f), Shape = EmitterShape.Ring, Reach = new Vector3(reach, 0),
                Speed = (0.02f, 0.045f), Size = (0.016f, 0.03f), Turn = (-20, 20), SizeOverAge = Curve.Bloom, LeavesBehind = false,
            };
        });
        return sparkles;
    }

    private static SceneObject MakeCloud()
    {
        var cloud = new SceneObject("Powder");
        cloud.Add<ParticleSystem>(static p =>
        {
            (p.Texture, p.SheetColumns, p.SheetRows) = (Resources.Load<Texture>("rooms/effects/powder"), 2, 2);
            p.Emitter = new EmitterSettings
            {
                Duration = 0.1f, Burst = 10, Rate = 80, Life = (0.45f, 0.9f), Shape = EmitterShape.Cone, Reach = new Vector3(0.012f), Angle = 30,
                Speed = (0.35f, 0.8f), Drag = 3.5f, Gravity = new Vector3(0, 0.04f, 0), Size = (0.13f, 0.22f), Spin = (-30, 30), Colors = Pinks,
                SizeOverAge = new Curve((0, 0.2f), (0.3f, 0.85f), (1, 1.3f)), AlphaOverAge = new Curve((0, 0.4f), (0.08f, 0.9f), (0.3f, 0.7f), (1, 0)), LeavesBehind = true,
            };
        });
        // MakeupSneeze keeps no reference to the cloud it instantiates, so the cloud has to remove
        // itself.
        cloud.Add<ParticleAutoDestory>();
        return cloud;
    }
}
