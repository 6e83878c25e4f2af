using System.Numerics;
using Engine;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The story's three sets, of which one is seen at a time, its people, and the pictures over it.</summary>
internal static class IntroScene
{
    /// <summary>Of the garden's stage above its lawn; the clips take its floor for the ground.</summary>
    private const float StageHeight = 0.055f;

    /// <summary>Of the middle of the dream's picture, above the office's floor.</summary>
    private const float CloudsHeight = 0.95f;

    public static void Make()
    {
        var root = new SceneObject("Intro");
        var manager = root.Add<IntroSceneManager>();
        manager.BackSceneID = LumoSceneID.CoverPage;
        var canvas = Ui.Canvas(root);
        new SceneObject("Main Camera") { Tag = Camera.MainTag }.Add<Camera>();
        manager.hotel = AddSet("wedding_garden", isSeen: true);
        manager.hotel.Transform.LocalPosition = new Vector3(0, -StageHeight, 0);
        manager.office = AddSet("office", isSeen: false);
        manager.pictures = MakePictures(canvas, MakeClouds(manager.office));
        manager.building = AddSet("office_building", isSeen: false);
        manager.cameraFollow = AddCameraRig(root);
        manager.actors = AddActors(root);
        manager.ceremony = Ceremony.Make(root, manager.actors.Object, []);
    }

    private static SceneObject AddSet(string room, bool isSeen)
    {
        var set = SceneObject.Instantiate(Resources.Load<SceneObject>($"rooms/{room}")!);
        set.SetActive(isSeen);
        return set;
    }

    private static CameraFollow AddCameraRig(SceneObject root)
    {
        var rig = new SceneObject("camera@intro_sc01", root);
        var (eye, target) = (new SceneObject("camera", rig), new SceneObject("cameratarget", rig));
        var player = rig.Add<AnimationPlayer>(static p => p.Clips = Resources.LoadAll<AnimationClip>("camera@intro_sc01"));
        return rig.Add<CameraFollow>(f => (f.rig, f.eye, f.target) = (player, eye, target));
    }

    private static IntroActors AddActors(SceneObject root)
    {
        var people = new SceneObject("People", root);
        var flower = SceneObject.Instantiate(Resources.Load<SceneObject>("flower@model")!, people);
        flower.SetActive(false);
        var player = flower.Add<AnimationPlayer>(static p =>
        {
            foreach (var scene in (string[])["sc0304", "sc05", "sc06", "sc07"]) p.Clips.AddRange(Resources.LoadAll<AnimationClip>($"flower@intro_{scene}"));
        });
        return people.Add<IntroActors>(a => a.flower = player);
    }

    private static IntroPictures MakePictures(SceneObject canvas, SceneObject clouds)
    {
        var thought = MakeThought(canvas);
        var white = Ui.Group(canvas, "White").Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.White, false));
        var (title, titleText) = MakeTitle(canvas);
        var pause = Ui.Place(canvas, "Pause", -130, 130, 160, 160).Pin(1, 0);
        Ui.Round(pause, "introContinue", "round-mint", "next", 0, 0, 150);
        GuideTemplates.AddHand(pause);
        foreach (var o in (SceneObject[])[clouds, thought, white.Object, title.Object, pause]) o.SetActive(false);
        return canvas.Add<IntroPictures>(p =>
        {
            (p.thought, p.white, p.clouds) = (thought, white, clouds);
            (p.title, p.titleText, p.pauseGuide) = (title, titleText, pause);
        });
    }

    /// <summary>Her office in a cloud, and two puffs that lead up to it, beside her cheek: the wider the screen, the farther right her head is.</summary>
    private static SceneObject MakeThought(SceneObject canvas)
    {
        var thought = Ui.Place(canvas, "Thought", 17, 90, 10, 10).Pin(0.63f, 0.5f);
        Ui.Picture(thought, "fly-dot", 8, 4, 60, 60);
        Ui.Picture(thought, "fly-dot", 46, 43, 100, 100);
        Ui.Picture(thought, "intro/dream_office", 215, 190, 456, 319);
        return thought;
    }

    /// <summary>Soft white around the dream. It hangs between the people and the desk, so that nobody fades in it.</summary>
    private static SceneObject MakeClouds(SceneObject office)
    {
        const int across = 7, down = 4;
        var clouds = new SceneObject("Clouds", office);
        clouds.Transform.LocalPosition = new Vector3(0, CloudsHeight, 0.7f);
        var puffs = new List<Particle>();
        // A second ring for screens of other shapes, which see more above and below, or at the sides.
        for (var ring = 0; ring < 2; ring++)
        {
            var half = new Vector2(1.5f, 0.92f) + new Vector2(0.42f) * ring;
            for (var i = 0; i <= across; i++)
                for (var side = -1; side <= 1; side += 2) puffs.Add(MakePuff(i, half * new Vector2(2f * i / across - 1, side)));
            for (var i = 1; i < down; i++)
                for (var side = -1; side <= 1; side += 2) puffs.Add(MakePuff(i, half * new Vector2(side, 2f * i / down - 1)));
        }
        clouds.Add<ParticleSystem>(static p => p.PlaysOnActivation = false).SetParticles(puffs);
        AddGroundMist(clouds);
        return clouds;
    }

    /// <summary>The puffs end at the floor; from there on the mist lies under the people's feet. Tall screens show it.</summary>
    private static void AddGroundMist(SceneObject clouds)
    {
        var mist = new SceneObject("Ground", clouds);
        (mist.Transform.LocalPosition, mist.Transform.LocalScale) = (new Vector3(0, 0.02f - CloudsHeight, 0.5f), new Vector3(14, 1, 5));
        mist.Add<MeshRenderer>(static r => (r.Mesh, r.SharedMaterial) = (Shapes.Ground, new Material("Shadow") { Color = Color.White, Queue = 3000 }));
    }

    private static Particle MakePuff(int number, Vector2 place) => new()
    {
        Position = new Vector3(place, 0), Size = 0.95f + number % 3 * 0.16f, Color = Color.White, Life = 1, StartLife = 1,
    };

    private static (CanvasGroup Title, CanvasGroup Text) MakeTitle(SceneObject canvas)
    {
        var title = Ui.Group(canvas, "Title");
        Ui.Picture(title, "UI/kit/curtain", 0, 0, 1664, 768);
        var words = Ui.Group(title, "Words");
        Ui.Picture(words, "sticker-calendar", 0, 90, 240, 240);
        Ui.Caption(words, "txt_intro_title", 0, -100, 900, 90, 60);
        return (title.Add<CanvasGroup>(), words.Add<CanvasGroup>());
    }
}
