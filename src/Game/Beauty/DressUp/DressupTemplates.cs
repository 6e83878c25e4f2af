/*
 * Registers with Recipes, under the paths by which other code instantiates them, the builders of
 * what the dressing scene needs: the panel, its category buttons, bouquet cards, hearts and the
 * light. Register has to run before any of these paths is loaded. Panel, buttons and cards start
 * from BeautyTemplates' shared shapes and get here only what differs for dressing. The builders
 * keep no state, so each call makes a new object.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;

namespace Game.Beauty;

/// <summary>The dressing panel with its buttons, and what is around the people there.</summary>
internal static class DressupTemplates
{
    private const string Room = "wardrobe";

    /// <summary>How far beside the middle hearts rise, clear of the face, in metres.</summary>
    private const float BesideFace = 0.33f;

    /// <summary>
    /// Handed to both heart emitters as the colours of their particles.
    /// </summary>
    private static readonly Color[] Pinks = [Color.Hex("#F0789F"), Color.Hex("#FF9DBB"), Color.Hex("#FFCB5C")];

    public static void Register()
    {
        Recipes.Register(GameDressupPopupView.TemplatePath, MakePanel);
        Recipes.Register(GameDressupCategoryButton.DefaultDressupCategoryPath, BeautyTemplates.MakeCategory<GameDressupCategoryButton>);
        // This path must stay letter for letter the one that GameDressupPopupView.InitBouquets
        // passes to MakeupItemButton.Create.
        Recipes.Register("templates/Dressupup_Item_Bouquets", MakeBouquet);
        Recipes.Register("headBubble_girl", static () => MakeHearts(1.3f));
        Recipes.Register("headBubble_boy", static () => MakeHearts(1.4f));
        Recipes.Register("light_cylinder", MakeLight);
    }

    private static SceneObject MakePanel()
    {
        var root = BeautyTemplates.MakePanel<GameDressupPopupView, GameDressupCategoryButton>("Clothes", Room, "dressupVbutton");
        var panel = root.Get<GameDressupPopupView>()!;
        BeautyTemplates.OpenBelow(panel._itemScroll, GameDressupData.RoomBelow);
        var paper = panel._categoryScroll.Parent!;
        // As large as the paper that holds the category buttons, and disabled, so that rays into
        // the scene pass by it. The paper must have a Rect.
        panel._popupCollider = paper.Add<BoxCollider>(c => (c.Size, c.Enabled) = (new Vector3(paper.Rect!.Size, 1), false));
        panel._boyHideButton.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dressup_boy);
        return root;
    }

    /// <summary>Below whoever can be tapped.</summary>
    private static SceneObject MakeLight()
    {
        var light = SceneObject.Instantiate(Resources.Load<SceneObject>("rooms/props/light_cylinder")!);
        light.Add<SpreadingLight>();
        return light;
    }

    private static SceneObject MakeBouquet()
    {
        var item = BeautyTemplates.MakeItem<MakeupItemButton>(Room, static (b, card) =>
        {
            (b.m_Icons, b._iconsOutline, b.m_selectedIcon) = (card.Icon, card.Outline, card.Mark);
            // Runs after the card's parts are assigned to the button in the line before.
            BeautyTemplates.LetOut(b, card);
        });
        // A fifth larger in width and height, while depth stays as it is.
        item.Transform.LocalScale = new Vector3(1.2f, 1.2f, 1);
        return item;
    }

    /// <summary>A few hearts that rise at both sides of somebody when a wish comes true.</summary>
    private static SceneObject MakeHearts(float height)
    {
        var hearts = new SceneObject("Hearts");
        hearts.Transform.LocalPosition = new Vector3(0, height, 0.1f);
        // One emitter for each side: at x = -0.33 and at 0.33, so the face has 0.66 metres between
        // them.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var rising = new SceneObject("Side", hearts);
            rising.Transform.LocalPosition = new Vector3(side * BesideFace, 0, 0);
            rising.Transform.LocalEuler = new Vector3(-90, 0, 0);
            // Does not play on activation: whoever instantiates the hearts has to start both
            // sides.
            rising.Add<ParticleSystem>(static p =>
            {
                (p.PlaysOnActivation, p.Texture) = (false, Resources.Load<Texture>("rooms/effects/heart"));
                // One heart at once and 2.2 a second for 0.9 seconds make about three a side.
                p.Emitter = new EmitterSettings
                {
                    Duration = 0.9f, Burst = 1, Rate = 2.2f, Life = (1, 1.5f), Shape = EmitterShape.Box, Reach = new Vector3(0.05f, 0.02f, 0.02f), Colors = Pinks,
                    Speed = (0.2f, 0.32f), Drag = 0.6f, Size = (0.075f, 0.115f), Turn = (-16, 16), SizeOverAge = new Curve((0, 0), (0.2f, 1.1f), (0.3f, 1), (0.8f, 0.9f), (1, 0)), LeavesBehind = true,
                };
            });
        }
        return hearts;
    }
}
