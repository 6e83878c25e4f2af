using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The photo studio: people before painted paper, a photographer before them, and below them the poses to choose from.</summary>
internal static class WeddingPhotoScene
{
    private const float PoseWidth = 188, PoseHeight = 170, PoseGap = 200;

    /// <summary>Beside the people, until the photographer stumbles over its feet.</summary>
    private static readonly Vector3 LampPlace = new(2.8f, 0, -3.6f);

    /// <summary>Its three feet, and the edge of its hood that it falls on.</summary>
    private static readonly Vector3[] LampKnobs = [new(-0.125f, 0.02f, 0.205f), new(-0.125f, 0.02f, -0.205f), new(0.24f, 0.02f, 0)];
    private static readonly Vector3 LampRim = new(-0.26f, 0.97f, -0.09f);

    /// <summary>Below the vase, the basket and the ball beside it, a little to the right.</summary>
    private static readonly (Vector3 Place, float Size)[] PropShadows =
        [(new(-1.81f, 0, -4.84f), 0.62f), (new(1.88f, 0, -4.7f), 0.95f), (new(1.52f, 0, -4.6f), 0.34f)];
    private const float PropShade = 0.62f;

    /// <summary>From here the photographer arranges everybody at first. Also in a narrow window he hides nobody.</summary>
    private static readonly Vector3 DirectorPlace = new(1.98f, 0, -2.95f);

    /// <summary>From the photographer's feet, as he stands when he clicks.</summary>
    private static readonly Vector3 FlashPlace = new(-0.4f, 1, 0.2f);

    /// <summary>Of all poses, in the order of the places that they are photographed from.</summary>
    private static readonly (string Picture, WGPhotoType Type, int Index)[] Poses =
    [
        ("heart", WGPhotoType.Type_02, 1), ("kiss", WGPhotoType.Type_02, 2), ("jump", WGPhotoType.Type_02, 3),
        ("bride", WGPhotoType.Type_0104, 1), ("groom", WGPhotoType.Type_0204, 2),
        ("hurray", WGPhotoType.Type_06, 1), ("silly", WGPhotoType.Type_06, 2),
    ];

    public static void Make()
    {
        var screen = GameScreen<WGPhotoSceneManager>.Make(LumoSceneID.WeddingPhoto, "photo_studio");
        screen.Camera.ShowsFewPeople = true;
        var manager = screen.Manager;
        manager.m_CardMakerControl.m_ShootControl.isLit = true;
        manager.backdrops = screen.Spot("backdrop").Add<StudioBackdrops>();
        AddProps(screen.Room);
        manager.m_RoleControl = AddRoles(screen);
        AddCameras(screen);
        AddPoses(manager, screen.Interface);
        manager.m_SelectTypeView = AddQuestion(screen.Interface);
        manager.m_ButtonFinish = Ui.Done(screen.Interface, "FinishPhoto", -100, 100, 130);
        manager.m_ButtonFinish.Object.Pin(1, 0);
    }

    private static WGPhotoRoleControl AddRoles(GameScreen<WGPhotoSceneManager> screen)
    {
        var photographer = new SceneObject("Photographer", screen.Manager.Object);
        (photographer.Transform.Position, photographer.Transform.Euler) = (DirectorPlace, new Vector3(0, WGPhotoRoleControl.TowardsBride, 0));
        var group = screen.Spot("group");
        return screen.Manager.Object.Add<WGPhotoRoleControl>(r =>
        {
            (r.m_MainPalace, r.m_RolePalace, r.heart) = (group, group, AddProp(group, "heart", "heart@photopose_002_001"));
            (r.m_CameramanRoot, r.lamp) = (photographer, AddLamp(screen.Manager.Object));
            r.m_PhotoAnimation = AddProp(photographer, "camera", "photocamera@pose", "photocamera");
            var camera = r.m_PhotoAnimation.Object.FindBelow("photocamera")!;
            TouchShadow.AddTo(camera, Vector3.Zero, new(0.3f));
            r.flash = AddFlash(photographer);
        });
    }

    /// <summary>A ball of light before the lens, so that everybody sees who takes the picture. It shines from behind him: nearer, it would cut through his face.</summary>
    private static ParticleSystem AddFlash(SceneObject photographer) => new SceneObject("Flash", photographer).Add<ParticleSystem>(static p =>
    {
        p.Transform.LocalPosition = FlashPlace;
        p.PlaysOnActivation = false;
        p.Emitter = new EmitterSettings
        {
            Duration = 0,
            Burst = 3,
            Life = (0.3f, 0.36f),
            Size = (0.4f, 1.3f),
            Speed = 0,
            Colors = [Color.Hex("#FFFBEA")],
            SizeOverAge = new((0, 0.3f), (0.2f, 1), (1, 0.6f)),
            AlphaOverAge = new((0, 0.6f), (0.15f, 1), (0.4f, 1), (1, 0)),
        };
    });

    /// <summary>A photograph's edge would cut through vase and basket: they are on none.</summary>
    private static void AddProps(SceneObject room)
    {
        foreach (var (place, size) in PropShadows)
        {
            var shadow = LampShadow.AddSpot(room, PropShade);
            (shadow.Transform.Position, shadow.Transform.LocalScale) = (place with { Y = LampShadow.AboveFloor }, new Vector3(size, 1, size * 0.6f));
            shadow.Layer = FaceView.HiddenLayer;
        }
        foreach (var part in room.FindBelow("props")!.GetAllInChildren<Renderer>()) part.Object.Layer = FaceView.HiddenLayer;
    }

    private static SceneObject AddLamp(SceneObject parent)
    {
        var foot = new SceneObject("Lamp", parent);
        foot.Transform.Position = LampPlace;
        var lamp = SceneObject.Instantiate(Resources.Load<SceneObject>("studio/lamp")!, foot);
        lamp.Transform.LocalEuler = new Vector3(0, -150, 0);
        LampShadow.AddTo(foot);
        foreach (var knob in LampKnobs) TouchShadow.AddTo(foot, knob, new(0.17f));
        TouchShadow.AddTo(foot, LampRim, new(0.36f, 0.6f));
        return foot;
    }

    /// <param name="holder">The clips count from there.</param>
    /// <param name="model">In the studio's folder.</param>
    /// <param name="clips">Their file.</param>
    /// <param name="node">What they move; none when it is called like the model.</param>
    private static Animator AddProp(SceneObject holder, string model, string clips, string? node = null)
    {
        var moved = new SceneObject($"Held {model}", holder);
        SceneObject.Instantiate(Resources.Load<SceneObject>($"studio/{model}")!, new SceneObject(node ?? model, moved));
        var controller = new AnimationController();
        foreach (var clip in Resources.Load<ClipFile>(clips)!.Clips) controller.Add(clip);
        return moved.Add<Animator>(a => a.Controller = controller);
    }

    /// <summary>Nobody but the game leads the main camera here; the room's own views tell it where to go.</summary>
    private static void AddCameras(GameScreen<WGPhotoSceneManager> screen)
    {
        var (manager, camera) = (screen.Manager, screen.Camera);
        var (rest, shooting) = (screen.Spot("camera main"), screen.Spot("camera shooting"));
        rest.SetActive(false);
        (camera.Transform.Position, camera.Transform.Rotation) = (rest.Transform.Position, rest.Transform.Rotation);
        var lens = rest.Get<VirtualCamera>()!;
        (camera.FieldOfView, camera.NearPlane, camera.WidensWhenNarrow) = (lens.FieldOfView, lens.NearPlane, true);
        (manager.m_MainCamera, manager.m_DefaultTrans, manager.m_ShootTrans) = (camera, rest.Transform, shooting.Transform);
        manager.coupleView = screen.Spot("camera shooting_couple").Transform;
        manager.m_CameraShootPositionArray = [.. Enumerable.Range(1, Poses.Length).Select(i => screen.Spot($"camera shoot_{i}").Transform)];
        manager.m_CameraControl = new SceneObject("Camera ways", screen.Spot("rig")).Add<WeddingCameraControl>(c =>
            (c.m_MainCamera, c.m_DefaultPalace) = (camera, rest));
    }

    /// <summary>The couple's poses lie where those with friends lie: only one kind is to be seen.</summary>
    private static void AddPoses(WGPhotoSceneManager manager, SceneObject parent)
    {
        manager.m_UIRoot = Ui.Group(parent, "Poses");
        var grey = new Material("Interface");
        grey.SetFloat("_Grey", 0.9f);
        for (var i = 0; i < Poses.Length; i++)
        {
            var (picture, type, index) = Poses[i];
            var alike = Array.FindAll(Poses, p => WGPhotoConfig.KindOf(p.Type) == WGPhotoConfig.KindOf(type));
            var x = (Array.IndexOf(alike, Poses[i]) - (alike.Length - 1) / 2f) * PoseGap;
            var button = Ui.Button<WGPhotoItemButton>(manager.m_UIRoot, $"Pose {picture}", $"pose/{picture}", x, 100, PoseWidth, PoseHeight);
            button.Object.Pin(0.5f, 0);
            (button.m_SelectedObj, button.m_GreyMat) = (Ui.Picture(button.Object, $"pose/{picture}-selected", 0, 0, PoseWidth, PoseHeight).Object, grey);
            button.SetSelect(false);
            button.SetButtonData(new WGPhotoItemData { type = type, index = index, sortIndex = i + 1 });
        }
    }

    private static PhotoSelectTypeView AddQuestion(SceneObject parent)
    {
        var view = Ui.Group(parent, "Who");
        var cards = Ui.Place(view, "Cards", 0, 104, 460, 200).Pin(0.5f, 0);
        AddKind(cards, PhotoType.Double, "pose/couple", -136, 176, 196);
        AddKind(cards, PhotoType.Friends, "pose/friends", 120, 235, 196);
        var sign = Ui.Place(cards, "Chosen", 0, 0, 10, 10);
        Ui.DoneMark(sign, 56, -26, 72);
        sign.SetActive(false);
        return view.Add<PhotoSelectTypeView>(v => (v.m_ShowRoot, v.m_ButtonRoot, v.m_SelectObj) = (cards, cards, sign));
    }

    private static void AddKind(SceneObject parent, PhotoType type, string picture, float x, float width, float height) =>
        Ui.Button<PhotoSelectTypeItem>(parent, $"Photo {type}", picture, x, 0, width, height).SetButtonData(type);
}
