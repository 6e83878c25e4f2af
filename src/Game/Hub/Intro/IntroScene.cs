using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The story's three sets, of which one is seen at a time, its people, and the pictures over it.</summary>
internal static class IntroScene
{
    /// <summary>Of the garden's stage above its lawn; the clips take its floor for the ground.</summary>
    private const float StageHeight = 0.055f;

    public static void Make()
    {
        var root = new SceneObject("Intro");
        var manager = root.Add<IntroSceneManager>();
        manager.BackSceneID = LumoSceneID.CoverPage;
        var canvas = Ui.Canvas(root);
        manager.pictures = MakePictures(canvas);
        new SceneObject("Main Camera") { Tag = Camera.MainTag }.Add<Camera>();
        manager.hotel = AddSet("wedding_garden", isSeen: true);
        manager.hotel.Transform.LocalPosition = new Vector3(0, -StageHeight, 0);
        manager.office = AddSet("office", isSeen: false);
        manager.building = AddSet("office_building", isSeen: false);
        manager.cameraFollow = AddCameraRig(root);
        manager.actors = AddActors(root);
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

    private static IntroPictures MakePictures(SceneObject canvas)
    {
        var clouds = MakeClouds(canvas);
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

    /// <summary>Her office in a cloud, and two puffs that lead up to it, beside her cheek.</summary>
    private static SceneObject MakeThought(SceneObject canvas)
    {
        var thought = Ui.Place(canvas, "Thought", 150, 90, 10, 10);
        Ui.Picture(thought, "fly-dot", 8, 4, 60, 60);
        Ui.Picture(thought, "fly-dot", 46, 43, 100, 100);
        Ui.Picture(thought, "intro/dream_office", 215, 190, 456, 319);
        return thought;
    }

    /// <summary>Soft white all around the screen's edge.</summary>
    private static SceneObject MakeClouds(SceneObject canvas)
    {
        const int across = 7, down = 4;
        var clouds = Ui.Group(canvas, "Clouds");
        for (var i = 0; i <= across; i++)
            for (var side = 0; side < 2; side++) AddPuff(clouds, i, (float)i / across, side);
        for (var i = 1; i < down; i++)
            for (var side = 0; side < 2; side++) AddPuff(clouds, i, side, (float)i / down);
        return clouds;
    }

    private static void AddPuff(SceneObject clouds, int number, float x, float y)
    {
        var size = 400 + number % 3 * 70;
        Ui.Picture(clouds, "fly-steam", 0, 0, size, size).Object.Pin(x, y);
    }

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
