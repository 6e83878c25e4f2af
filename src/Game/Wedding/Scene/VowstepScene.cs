using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The wedding: a venue with places for everybody, a camera, and the interface of all its steps.</summary>
internal static class VowstepScene
{
    /// <summary>Every way of the camera is made for this lens.</summary>
    private const float Lens = 30;

    public static void Make()
    {
        var root = new SceneObject("Vowstep");
        var manager = root.Add<VowstepSceneManager>();
        manager.BackSceneID = LumoSceneID.Map;
        manager.m_SceneRoot = new SceneObject("Scene", root);
        var places = new SceneObject("Places", root);
        manager.m_CakeParent = new SceneObject("cake", places);
        manager.m_RoleControl = AddRoles(root, places);
        manager.m_CameraControl = AddCamera(root);
        manager.m_HideCamera = [manager.m_CameraControl.m_MainCamera];
        // After the camera's ways: its guests look where the camera has come to in the same frame.
        manager.venue = new SceneObject("Venue", root).Add<WeddingVenue>(v =>
            (v.m_SceneRoot, v.places, v.view) = (manager.m_SceneRoot, places, manager.m_CameraControl.m_DefaultPalace));
        manager.ceremony = Ceremony.Make(root, manager.m_RoleControl.m_MainPalace[0], [new("dove_left", places), new("dove_right", places)]);
        AddInterface(manager, Ui.Canvas(root));
    }

    private static WeddingRoleControl AddRoles(SceneObject root, SceneObject places) => root.Add<WeddingRoleControl>(r =>
    {
        // Bouquets are made for a hand: on their column they stand up and lean back.
        r.m_Flower = new SceneObject("Bouquet", new SceneObject("flower", places));
        (r.m_Flower.Transform.LocalPosition, r.m_Flower.Transform.LocalEuler) = (new Vector3(0, 0.12f, 0.02f), new Vector3(-32, 0, 0));
        r.m_Flower.Transform.LocalScale = new Vector3(1.3f);
        r.m_MainPalace = AddPlaces(places, "main", 3);
        r.lanterns = AddPlaces(places, "lantern", 2);
        r.m_ClassicalArray = AddPlaces(places, "classical", 4);
        r.m_ModernArray = AddPlaces(places, "modern", 6);
        r.m_OpeningBoyArray = AddPlaces(places, "opening_boy", 4);
        r.m_OpeningGirlArray = AddPlaces(places, "opening_girl", 4);
    });

    /// <summary>Named like the spots of the stages.</summary>
    private static List<SceneObject> AddPlaces(SceneObject parent, string name, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new SceneObject($"{name}_{i}", parent))];

    private static WeddingCameraControl AddCamera(SceneObject root)
    {
        var camera = new SceneObject("Main Camera", root) { Tag = Camera.MainTag }
            .Add<Camera>(static c => (c.FieldOfView, c.NearPlane, c.WidensWhenNarrow) = (Lens, 0.3f, true));
        return new SceneObject("Camera ways", root).Add<WeddingCameraControl>(c => (c.m_MainCamera, c.m_DefaultPalace) = (camera, new SceneObject("Rest", root)));
    }

    private static void AddInterface(VowstepSceneManager manager, SceneObject canvas)
    {
        manager.m_BgRoot = Ui.Group(canvas, "Backdrop");
        manager.m_BgRoot.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.5f));
        manager.m_DanceControl = manager.Object.Add<VowstepControl>(d =>
        {
            (d.m_RoleContrl, d.m_CameraControl, d.venue, d.m_UIRoot) = (manager.m_RoleControl, manager.m_CameraControl, manager.venue, Ui.Group(canvas, "Dance"));
            d.confetti = DanceConfetti.Make(manager.m_RoleControl.m_MainPalace[0]);
        });
        manager.m_ShootControl = AddPhotographer(manager);
        manager.m_StepUIRoot = Ui.Group(canvas, "Steps");
        manager.m_CardEditManager = CardEditManager.Make(canvas);
        manager.m_CompleteButton = Ui.Done(canvas, "", -100, 100, 130).WithId(LumoUIButtonID.Common_Complete);
        manager.m_CompleteButton.Object.Pin(1, 0);
        var banner = Ui.Card(canvas, "panel-cream", 0, -90, 560, 120).Object.Pin(0.5f, 1);
        var name = Ui.Label(banner, "", 0, 0, 500, 70, 48);
        manager._startBanner = banner.Add<WeddingStartBanner>(b => b._name = name);
    }

    /// <summary>The portraits are taken in the middle of the stage, each from before the face.</summary>
    private static WeddingScreenShoot AddPhotographer(VowstepSceneManager manager)
    {
        var place = new SceneObject("Portrait", manager.Object);
        SceneObject View(float height)
        {
            var view = new SceneObject("Portrait view", place);
            view.Transform.LookFrom(new Vector3(0, height, 1.2f), new Vector3(0, height - 0.06f, 0));
            return view;
        }
        return manager.Object.Add<WeddingScreenShoot>(s =>
        {
            (s.m_CameraControl, s.m_RoleControl, s.m_Camera) = (manager.m_CameraControl, manager.m_RoleControl, manager.m_CameraControl.m_MainCamera);
            s.venue = manager.venue;
            (s.portraitPlace, s.m_CameraPosGirl, s.m_CameraPosBoy) = (place, View(1.35f), View(1.34f));
        });
    }
}
