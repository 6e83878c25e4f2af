/*
 * Sets up one fixed scene, the same on each call, for measuring the engine's logic and drawing. It
 * needs a started host, since it creates scene objects and loads resources. People are put
 * together from several templates on one shared skeleton, and one generated clip moves them all. A
 * part that doesn't load is skipped, which makes the scene lighter instead of stopping the run.
 * BareLoop later reads the camera and renderers from here, but repeats the layout of pictures and
 * texts in its own numbers, so a change to those must be made in both.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>10 dressed characters that move, 100 props, 200 pictures from one atlas, 10 texts.</summary>
internal static class ReferenceScene
{
    private static readonly string[] Girl =
        ["Role/girl/body/girl_body", "Role/girl/head/girl_head", "Role/girl/hair/bride_hair_001_001", "Role/girl/dress/girl_dress_000"];

    private static readonly string[] Boy =
        ["Role/boy/body/boy_body", "Role/boy/head/boy_head", "Role/boy/hair/boy_hair_001_001", "Role/boy/outfitter/boy_outfitter_010"];

    public static void Build()
    {
        var camera = new SceneObject("Camera");
        camera.Transform.LookFrom(new Vector3(0, 1.6f, 9), new Vector3(0, 0.8f, 0));
        camera.Add<Camera>(c => c.FieldOfView = 30);
        var sway = Sway();
        // Two rows of five, girls and boys in turn: person 8 is a girl at x 1.1, z -1.2.
        for (var i = 0; i < 10; i++) AddPerson(i % 2 == 0 ? Girl : Boy, new Vector3((i % 5 - 2) * 1.1f, 0, i / 5 * -1.2f), sway);
        var look = new Material("Toon") { Color = Color.Hex("#8FD8C1") };
        // Five rows of 20, from x -3.8 to 3.8 and from z 1 to 2.2. All share one material.
        for (var i = 0; i < 100; i++) AddProp(new Vector3((i % 20 - 9.5f) * 0.4f, 0.1f, 1 + i / 20 * 0.3f), look);
        AddInterface();
    }

    private static void AddPerson(string[] parts, Vector3 place, AnimationClip clip)
    {
        var person = new SceneObject("Person");
        person.Transform.LocalPosition = place;
        Dictionary<string, Transform>? bones = null;
        foreach (var part in parts)
        {
            if (Resources.Load<SceneObject>(part) is not { } template) continue;
            var item = SceneObject.Instantiate(template, person);
            // The first part that loads stays whole and gives the skeleton; later ones only lend
            // their skinned renderers.
            if (bones is null)
            {
                bones = [];
                Index(item.Transform, bones);
                continue;
            }
            foreach (var renderer in item.GetAllInChildren<SkinnedRenderer>())
            {
                // Swaps each bone for the one of the same name in the shared skeleton and keeps
                // the order, since the mesh refers to bones by their place in this list. A name
                // the skeleton lacks leaves null.
                renderer.Bones = [.. renderer.Bones.Select(b => bones.GetValueOrDefault(b!.Object.Name))];
                renderer.RootBone = bones.GetValueOrDefault(renderer.RootBone!.Object.Name);
                // Moves the renderer out of its part, which is destroyed after the loop and would
                // take it along.
                renderer.Transform.SetParent(person.Transform, ReparentMode.KeepLocalValues);
                renderer.SetShape(0, 50);
            }
            SceneObject.DestroyNow(item);
        }
        // Starts at a time that depends on the place, so not all sway in step: x 1.1 begins near
        // 0.1, x -2.2 near 0.2.
        person.Add<Animator>(a => a.Controller = new AnimationController().Add(clip)).Play(clip.Name, Math.Abs(place.X) % 1);
    }

    private static void Index(Transform at, Dictionary<string, Transform> bones)
    {
        // Parents come before children, and of several bones with one name the first stays.
        bones.TryAdd(at.Object.Name, at);
        for (var i = 0; i < at.ChildCount; i++) Index(at.Child(i), bones);
    }

    /// <summary>Moves every bone a little, with twenty keys a second.</summary>
    private static AnimationClip Sway()
    {
        var bones = new Dictionary<string, Transform>();
        // Reads the names off the template itself without making a copy. If it doesn't load, the
        // clip has no tracks.
        if (Resources.Load<SceneObject>(Girl[0]) is { } body) Index(body.Transform, bones);
        // 41 keys, as both 0 and 2 seconds have one. The sine is zero at both ends, so the loop
        // closes without a jump; in between a bone turns by at most 0.04 radians, about 2.3
        // degrees.
        float[] times = [.. Enumerable.Range(0, 41).Select(static i => i / 20f)];
        return new AnimationClip
        {
            Name = "sway",
            Length = 2,
            Loops = true,
            Tracks = [.. bones.Keys.Select(name => new ClipTrack
            {
                Bone = name, TurnTimes = times,
                Turns = [.. times.Select(static t => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(t * MathF.PI) * 0.04f))],
            })],
        };
    }

    private static void AddProp(Vector3 place, Material look)
    {
        var prop = new SceneObject("Prop");
        (prop.Transform.LocalPosition, prop.Transform.LocalScale) = (place, new Vector3(0.12f));
        prop.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Ball.Mesh, [look]));
    }

    private static void AddInterface()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        // Five rows of 40: picture 41 sits at (-555, 320).
        for (var i = 0; i < 200; i++)
        {
            var picture = new SceneObject("Picture", canvas);
            InterfaceRect.For(picture).AnchoredPosition = new Vector2((i % 40 - 19.5f) * 30, 350 - i / 40 * 30);
            InterfaceRect.For(picture).SizeDelta = new Vector2(28);
            picture.Add<Image>(image => image.Sprite = Resources.Load<Sprite>("album"));
        }
        // Two rows of five: text 7 sits at (0, -340).
        for (var i = 0; i < 10; i++)
        {
            var text = new SceneObject("Text", canvas);
            InterfaceRect.For(text).AnchoredPosition = new Vector2((i % 5 - 2) * 240, -300 - i / 5 * 40);
            InterfaceRect.For(text).SizeDelta = new Vector2(230, 36);
            text.Add<Text>(t => t.Content = $"Wedding number {i}");
        }
    }
}
