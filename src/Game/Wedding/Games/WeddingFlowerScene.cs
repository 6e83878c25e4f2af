using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The bouquet toss: a lawn under much sky, the bride in front, and behind her a row of hopeful faces.</summary>
internal static class WeddingFlowerScene
{
    /// <summary>Each bridesmaid's, as a share of the planner's: a row of heads as high as each other looks like a fence.</summary>
    private static readonly float[] Heights = [0.985f, 1.045f, 1.035f, 0.98f];

    /// <summary>Of the place where the wreath belongs. Open it is half as large again, and still fits between the heads and the upper edge.</summary>
    private const float Wreath = 168;

    /// <summary>Of the flowers in it, which just fit into the golden ring.</summary>
    private const float Bouquet = 103;

    /// <summary>The flowers as praise, on the middle of a banner.</summary>
    private const float Medal = 236;

    public static void Make()
    {
        var screen = GameScreen<WGFlowerSceneManager>.Make(LumoSceneID.WeddingFlower, "bouquet_lawn");
        var manager = screen.Manager;
        screen.Camera.WidensWhenNarrow = true;
        manager.m_RoleControl = AddRoles(screen);
        manager.m_Countdown = DanceTemplates.MakeCountdown(screen.Interface, 236);
        manager.m_Countdown.Transform.LocalPosition = new Vector3(60, 256, 0);
        var balloon = SceneObject.Instantiate(Resources.Load<SceneObject>("bouquet/balloon")!, screen.Spot("balloon"));
        manager.balloon = balloon.Add<WatchingBalloon>(b => b.pause = manager.pause).Transform;
        (manager.herald, var heralded) = AddHerald(screen.Interface);
        (manager.m_PlayButton, var caught) = AddWreath(screen.Interface);
        (manager.hit, manager.miss) = (AddAnswer(screen.Interface, isHit: true), AddAnswer(screen.Interface, isHit: false));
        Ui.Place(screen.Interface, "Touches", 0, 0, 0, 0).Add<TouchRing>();
        manager.m_Good = AddBanner(screen.Interface, "banner/win");
        manager.m_Bad = AddBanner(screen.Interface, "banner/lose");
        var medal = Ui.Picture(manager.m_Bad, "toss/goal", 0, 4, Medal, Medal).Object;
        manager.m_RoleControl.m_Flower.pictures = [heralded, caught, AddBouquet(medal, Medal * Bouquet / Wreath)];
    }

    private static WGFlowerRoleControl AddRoles(GameScreen<WGFlowerSceneManager> screen)
    {
        var root = screen.Manager.Object;
        var catcher = new SceneObject("Catcher", root);
        var flowers = AddFlowers(root, screen.Spot("bride"));
        return root.Add<WGFlowerRoleControl>(r =>
        {
            (r.m_Flower, r.m_End) = (flowers, new SceneObject("Hand", catcher));
            (r.rays, r.confetti) = (AddRays(root, 14.5f, 5), AddConfetti(root));
            (r.m_MainPalace, r.m_DesignPalace) = (screen.Spot("bride"), screen.Spot("designer"));
            r.m_RolePalace = [.. Heights.Select((_, i) => screen.Spot($"maid_{i}"))];
            foreach (var (place, height) in r.m_RolePalace.Zip(Heights)) place.Transform.LocalScale = new Vector3(height);
        });
    }

    private static WGFlowerControl AddFlowers(SceneObject root, SceneObject bride)
    {
        var holder = new SceneObject("Bouquet", bride);
        var grip = new SceneObject("bouquet", holder);
        var clips = new AnimationController();
        foreach (var clip in Resources.Load<ClipFile>("bouquet@flower")!.Clips) clips.Add(clip);
        var animator = holder.Add<Animator>(a => a.Controller = clips);
        var carrier = new SceneObject("Carrier", root);
        var place = new SceneObject("Flowers", carrier);
        BouquetGrip.Take(place.Transform);
        var petals = Ceremony.AddPapers(root, "petals", Vector3.Zero, new EmitterSettings
        {
            Shape = EmitterShape.Cone,
            Angle = 50,
            Reach = new Vector3(0.1f),
            Duration = 0.1f,
            Burst = 22,
            Life = (0.7f, 1.1f),
            Size = (0.04f, 0.075f),
            Speed = (0.5f, 1.2f),
            Gravity = new Vector3(0, -1.7f, -1.4f),
            Drag = 1,
            Spin = (-200, 200),
            Colors = [Color.Hex("#FFFFFF"), Color.Hex("#FFD9E4"), Color.Hex("#F9A9C0"), Color.Hex("#F0789F")],
            SizeOverAge = new((0, 1), (0.7f, 1), (1, 0)),
            AlphaOverAge = Curve.One,
            LeavesBehind = true,
        });
        // Up and behind people: before them petals would stick to their faces.
        petals.Transform.LocalEuler = new Vector3(-130, 0, 0);
        var trail = Ceremony.AddPapers(root, "petals", Vector3.Zero, new EmitterSettings
        {
            Shape = EmitterShape.Ball,
            Reach = new Vector3(0.07f),
            Duration = (float)WGFlowerControl.FlightSeconds,
            Burst = 2,
            Rate = 60,
            Life = (0.5f, 0.9f),
            Size = (0.03f, 0.052f),
            Speed = (0, 0.45f),
            Gravity = new Vector3(0, -0.5f, 0),
            Spin = (-200, 200),
            Colors = [Color.Hex("#FFCB5C"), Color.Hex("#FFF3C9"), Color.Hex("#F9A9C0"), Color.Hex("#F0789F")],
            SizeOverAge = new((0, 1), (1, 0.2f)),
            LeavesBehind = true,
        });
        return root.Add<WGFlowerControl>(f =>
        {
            (f.m_MoveRoot, f.m_MoveParent, f.m_FlowerAnimator, f.grip) = (carrier, place, animator, grip);
            (f.petals, f.trail, f.glow) = (petals, trail, AddRays(root, 1.7f, (float)WGFlowerControl.FlightSeconds));
            // So steep that no stem combs the hair of whoever throws or catches.
            f.height = 0.65f;
        });
    }

    /// <summary>They turn slowly behind flying flowers, and behind whoever has them.</summary>
    private static ParticleSystem AddRays(SceneObject root, float size, float life) => new SceneObject("rays", root).Add<ParticleSystem>(p =>
    {
        (p.PlaysOnActivation, p.Texture) = (false, Resources.Load<Texture>("particles/rays"));
        p.Emitter = new EmitterSettings
        {
            Duration = 0.1f,
            Burst = 1,
            Life = life,
            Size = size,
            Speed = 0,
            Spin = 14,
            Colors = [Color.Hex("#FFE08A")],
            SizeOverAge = new((0, 0.2f), (0.05f, 1.08f), (0.08f, 1), (1, 1)),
            AlphaOverAge = new((0, 0), (0.04f, 1), (0.9f, 1), (1, 0)),
        };
    });

    /// <summary>It rains behind the row, so that none of it lies on a face.</summary>
    private static ParticleSystem AddConfetti(SceneObject root) => Ceremony.AddPapers(root, "confetti", Vector3.Zero, new EmitterSettings
    {
        Shape = EmitterShape.Box,
        Reach = new Vector3(2.8f, 0.1f, 0.15f),
        Duration = 4,
        Rate = 40,
        Burst = 24,
        Life = (2.2f, 3.2f),
        Size = (0.07f, 0.115f),
        Speed = 0,
        Gravity = new Vector3(0, -1.1f, 0),
        Drag = 0.8f,
        Spin = (-240, 240),
        Colors = [Color.Hex("#F0789F"), Color.Hex("#FFCB5C"), Color.Hex("#8FD8C1"), Color.Hex("#BFA2E8"), Color.Hex("#FFFFFF")],
    });

    /// <summary>From below: where the wreath belongs, the bouquet, the ring that tells the time, the wreath.</summary>
    private static (WGFlowerPlayButton Button, Image Bouquet) AddWreath(SceneObject parent)
    {
        var root = Ui.Place(parent, "Wreath", 0, 0, Wreath, Wreath);
        var button = Ui.Button<WGFlowerPlayButton>(root, "Catch", "toss/goal", 0, 0, Wreath, Wreath);
        var blink = Ui.Picture(button.Object, "toss/goal", 0, 0, Wreath, Wreath);
        (var bouquet, button.m_Line01, _) = AddRings(button.Object);
        button.m_Line02 = blink;
        return (button, bouquet);
    }

    private static Image AddBouquet(SceneObject goal, float size)
    {
        var bouquet = Ui.Picture(goal, "toss/bouquet", 0, 0, size, size);
        bouquet.Transform.LocalEuler = new Vector3(0, 0, -24);
        return bouquet;
    }

    private static (Image Bouquet, Image Time, Image Wreath) AddRings(SceneObject goal)
    {
        var bouquet = AddBouquet(goal, Bouquet);
        var time = Ui.Picture(goal, "toss/time", 0, 0, Wreath, Wreath);
        return (bouquet, time, Ui.Picture(time.Object, "toss/wreath", 0, 0, Wreath, Wreath));
    }

    private static (WreathHerald Herald, Image Bouquet) AddHerald(SceneObject parent)
    {
        var goal = Ui.Picture(parent, "toss/goal", 0, 0, Wreath, Wreath).Object;
        var (bouquet, time, wreath) = AddRings(goal);
        time.Color = WGFlowerPlayButton.Early;
        return (goal.Add<WreathHerald>(h => (h.ring, h.wreath) = (time, wreath)), bouquet);
    }

    private static WreathAnswer AddAnswer(SceneObject parent, bool isHit)
    {
        var root = Ui.Place(parent, isHit ? "Hit" : "Miss", 0, 0, 0, 0);
        var size = isHit ? 187 : 204;
        var picture = Ui.Picture(root, "toss/goal-hit", 0, 0, size, size);
        return root.Add<WreathAnswer>(a => (a.picture, a.isHit) = (picture, isHit));
    }

    /// <summary>In the corner: flowers are held in the right hand, low and high, and must be seen in a narrow window, too.</summary>
    private static SceneObject AddBanner(SceneObject parent, string picture) => Ui.Picture(parent, picture, -246, -112, 470, 196).Object.Pin(1, 1);
}
