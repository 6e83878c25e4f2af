using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>The dressing panel with its buttons, and what is around the people there.</summary>
internal static class DressupTemplates
{
    private const string Room = "wardrobe";

    /// <summary>Its place on the sheet of sparkles.</summary>
    private const int Heart = 2;

    private static readonly Color[] Pinks = [Color.Hex("#F0789F"), Color.Hex("#FF9DBB"), Color.Hex("#FFCB5C")];

    public static void Register()
    {
        Recipes.Register(GameDressupPopupView.TemplatePath, MakePanel);
        Recipes.Register(GameDressupCategoryButton.DefaultDressupCategoryPath, BeautyTemplates.MakeCategory<GameDressupCategoryButton>);
        Recipes.Register("templates/Dressupup_Item_Bouquets", MakeBouquet);
        Recipes.Register("headBubble_girl", static () => MakeHearts(1.4f));
        Recipes.Register("headBubble_boy", static () => MakeHearts(1.5f));
        Recipes.Register("light_cylinder", static () => SceneObject.Instantiate(Resources.Load<SceneObject>("rooms/props/light_cylinder")!));
    }

    private static SceneObject MakePanel()
    {
        var root = BeautyTemplates.MakePanel<GameDressupPopupView, GameDressupCategoryButton>("Clothes", Room, "dressupVbutton");
        var panel = root.Get<GameDressupPopupView>()!;
        BeautyTemplates.OpenBelow(panel._itemScroll, GameDressupData.RoomBelow);
        var paper = panel._categoryScroll.Parent!;
        panel._popupCollider = paper.Add<BoxCollider>(c => (c.Size, c.Enabled) = (new Vector3(paper.Rect!.Size, 1), false));
        panel._boyHideButton.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dressup_boy);
        return root;
    }

    private static SceneObject MakeBouquet()
    {
        var item = BeautyTemplates.MakeItem<MakeupItemButton>(Room, static (b, card) =>
        {
            (b.m_Icons, b._iconsOutline, b.m_selectedIcon) = (card.Icon, card.Outline, card.Mark);
            BeautyTemplates.LetOut(b, card);
        });
        item.Transform.LocalScale = new Vector3(1.2f, 1.2f, 1);
        return item;
    }

    /// <summary>A few hearts that rise from a head when a wish comes true.</summary>
    private static SceneObject MakeHearts(float height)
    {
        var hearts = new SceneObject("Hearts");
        hearts.Transform.LocalPosition = new Vector3(0, height, 0.1f);
        hearts.Transform.LocalEuler = new Vector3(-90, 0, 0);
        hearts.Add<ParticleSystem>(static p =>
        {
            (p.PlaysOnActivation, p.Texture, p.SheetColumns, p.SheetRows) = (false, Resources.Load<Texture>("rooms/effects/sparkle"), 2, 2);
            p.Emitter = new EmitterSettings
            {
                Duration = 0.9f, Burst = 2, Rate = 6, Life = (0.9f, 1.4f), Shape = EmitterShape.Cone, Reach = new Vector3(0.3f), Angle = 15, Colors = Pinks, Frame = Heart,
                Speed = (0.12f, 0.25f), Drag = 0.8f, Size = (0.12f, 0.2f), Turn = (-14, 14), SizeOverAge = new Curve((0, 0), (0.2f, 1.1f), (0.3f, 1), (0.8f, 0.9f), (1, 0)), LeavesBehind = true,
            };
        });
        return hearts;
    }
}
