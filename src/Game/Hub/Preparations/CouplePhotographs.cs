using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>Photographs of a couple that sits before the desk, as if taken at its wedding: what a card will look like with the two on it.</summary>
internal sealed class CouplePhotographs(LumoRoleEntity her, LumoRoleEntity him)
{
    /// <summary>In pixels. They are shown small.</summary>
    private const float Height = 300;

    /// <summary>Around what is to be seen of people, as a share of its size.</summary>
    private const float Air = 0.1f;

    /// <summary>Width to height of a place: from the first on, two have room beside each other; from the second on, it takes the wide photograph.</summary>
    private const float RoomForTwo = 0.7f, Wide = 1.1f;

    /// <summary>The narrowest and the widest place that a photograph fills.</summary>
    private static readonly float[] Narrow = [0.75f, 1], Broad = [1.2f, 2.1f], Any = [0.75f, 1.35f];

    /// <summary>Of the studio's papers, which are painted for whole groups, and how far behind faces they hang, in metres: before the sofa.</summary>
    private const float PaperSize = 0.6f, Behind = 0.5f;

    /// <summary>So high they are lifted that the desk hides nothing of them.</summary>
    private const float OverDesk = 0.35f;

    /// <summary>He kisses her from the side: turned so far, his face is to be seen, too.</summary>
    private const float KissTurn = 24;

    /// <summary>Parts of the studio's papers.</summary>
    private static readonly Backdrop
        SunnyHill = new(1, new(0.85f, 1.25f)), Clouds = new(1, new(-1.2f, 1.35f)), Moonrise = new(2, new(0.95f, 1.9f)), Moonset = new(2, new(-0.9f, 1.9f)),
        Cake = new(3, new(0, 1.7f)), Sea = new(4, new(-0.2f, 1.5f));

    /// <summary>In the order in which a card's places take them, those for two once for narrow and once for wide ones.</summary>
    private readonly (Photograph Narrow, Photograph Wide)[] _all =
    [
        Together(her, him, "photopose_002_002", 0.57f, SunnyHill, KissTurn),
        Alone(her, "guest@funny_02", Moonrise),
        Alone(him, "guest@funny_03", Sea),
        Together(her, him, "photopose_standby_002", 0.5f, Cake),
        Alone(her, "guest@funny_01", Clouds),
        Alone(him, "guest@funny_04", Moonset),
    ];

    private static (Photograph, Photograph) Together(LumoRoleEntity her, LumoRoleEntity him, string clip, float moment, Backdrop backdrop, float turn = 0) =>
        (new([her, him], clip, moment, Narrow, backdrop, turn), new([her, him], clip, moment, Broad, backdrop, turn));

    private static (Photograph, Photograph) Alone(LumoRoleEntity person, string clip, Backdrop backdrop)
    {
        var photograph = new Photograph([person], clip, 0.5f, Any, backdrop);
        return (photograph, photograph);
    }

    /// <summary>A routine: one in a frame, before the first is needed.</summary>
    public IEnumerator TakeAll()
    {
        foreach (var photograph in _all.SelectMany(static p => new[] { p.Narrow, p.Wide }))
        {
            if (photograph.Picture is not null) continue;
            Take(photograph);
            yield return null;
        }
    }

    /// <summary>A routine: what isn't taken yet comes one in a frame. The largest place that has room for two shows both of them.</summary>
    public IEnumerator Fill(CardMakerItem card)
    {
        var places = card.SizeList.Select(static (size, place) => (Size: size, Shape: size.X / size.Y, Place: place))
            .OrderByDescending(static p => p.Shape >= RoomForTwo).ThenByDescending(static p => p.Size.X * p.Size.Y);
        foreach (var (i, (_, shape, place)) in places.Index())
        {
            var (narrow, wide) = _all[i % _all.Length];
            var photograph = shape < Wide ? narrow : wide;
            if (photograph.Picture is null) yield return null;
            card.SetTexture(place, Take(photograph));
        }
    }

    /// <summary>The next frame shows them again as they sit.</summary>
    private Texture? Take(Photograph photograph)
    {
        if (photograph.Picture is not null || Camera.Main is not { } watching) return photograph.Picture;
        List<LumoRoleEntity> couple = [her, him];
        var before = couple.ConvertAll(static person => (person.Transform.LocalPosition, person.Transform.LocalRotation, person.Transform.LocalScale));
        var middle = (her.Transform.Position + him.Transform.Position) / 2 + new Vector3(0, OverDesk, 0);
        SceneObject? paper = null;
        try
        {
            foreach (var person in couple)
            {
                FaceView.SetSeen(person, photograph.Sitters.Contains(person));
                // Clips for two begin from the same place.
                person.Transform.Position = middle;
                person.Transform.LocalEuler = new(0, 180 + photograph.Turn, 0);
                // Photographers know people in their own size.
                person.Transform.LocalScale = Vector3.One;
                Pose(person, photograph);
            }
            paper = Hang(photograph);
            return photograph.Picture = Shoot(watching, photograph);
        }
        finally
        {
            SceneObject.DestroyNow(paper);
            foreach (var (person, (place, turn, size)) in couple.Zip(before))
            {
                (person.Transform.LocalPosition, person.Transform.LocalRotation, person.Transform.LocalScale) = (place, turn, size);
                FaceView.SetSeen(person, true);
            }
        }
    }

    /// <summary>Behind them, so that nobody sees the office.</summary>
    private static SceneObject Hang(Photograph photograph)
    {
        var (number, spot) = photograph.Backdrop;
        var paper = SceneObject.Instantiate(Resources.Load<SceneObject>($"studio/backdrop_{number}")!, photograph.Sitters[0].Object.Parent);
        var heads = photograph.Sitters.ConvertAll(static s => s.Body.GetBone(LumoRoleBoneID.Head)!.Position);
        var faces = heads.Aggregate(static (a, b) => a + b) / heads.Count;
        paper.Transform.Position = faces + new Vector3(spot.X * PaperSize, -spot.Y * PaperSize, Behind);
        paper.Transform.LocalEuler = new(0, 180, 0);
        paper.Transform.LocalScale = new(PaperSize);
        return paper;
    }

    /// <param name="watching">The photographer stands where it does.</param>
    private static Texture Shoot(Camera watching, Photograph photograph)
    {
        var camera = FaceView.AddCamera(watching.Object, watching);
        var (sitters, shape) = (photograph.Sitters, photograph.Places.Average());
        var seen = SharedPart.Of(shape, [.. photograph.Places.Select(static place => new Vector2(place, 1))]);
        PhotoFrame.Frame(camera, seen, sitters, sitters, sitters.Count == 1 ? FaceView.Gesture : FaceView.Face, Air);
        var screen = new Vector2(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height);
        var (whole, part) = CardMakerShoot.GetPart(screen, new Vector2(shape, 1), Height);
        var picture = QVShot.GetScreenShotOfPart(whole, part, camera, isSmooth: true);
        SceneObject.Destroy(camera.Object);
        return picture;
    }

    private void Pose(LumoRoleEntity person, Photograph photograph)
    {
        var name = photograph.Clip.Contains('@', StringComparison.Ordinal) ? photograph.Clip : (person == her ? "player01@" : "player02@") + photograph.Clip;
        if (!person.Animation.OverrideAnimatorControllerClip(AnimationConfig.Get(name), out var clip)) return;
        var animator = person.Animation.animator;
        animator.Sample(animator.Controller!.Placeholder!, clip.Length * photograph.Moment);
    }

    /// <param name="Number">Of a paper, see <see cref="StudioBackdrops"/>.</param>
    /// <param name="Spot">Of it, in its own metres from the middle of its foot: behind the faces.</param>
    private sealed record Backdrop(int Number, Vector2 Spot);

    /// <param name="Sitters">Who is in it.</param>
    /// <param name="Clip">In which they are posed; of two each has their own of that name.</param>
    /// <param name="Moment">Share of it.</param>
    /// <param name="Places">Shapes, see <see cref="Narrow"/>.</param>
    /// <param name="Backdrop">Behind them.</param>
    /// <param name="Turn">In degrees, of all of them together.</param>
    private sealed record Photograph(List<LumoRoleEntity> Sitters, string Clip, float Moment, float[] Places, Backdrop Backdrop, float Turn = 0)
    {
        public Texture? Picture { get; set; }
    }
}
