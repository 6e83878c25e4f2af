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
    private static readonly float[] Narrow = [0.75f, 1], Broad = [1.2f, 2.1f], Any = [0.6f, 1.35f];

    /// <summary>In the order in which a card's places take them, those for two once for narrow and once for wide ones.</summary>
    private readonly (Photograph Narrow, Photograph Wide)[] _all =
    [
        (new([her, him], "photopose_002_002", 0.57f, Narrow), new([her, him], "photopose_002_002", 0.57f, Broad)),
        Alone(her, "guest@funny_02"),
        Alone(him, "guest@funny_03"),
        (new([her, him], "photopose_standby_002", 0.5f, Narrow), new([her, him], "photopose_standby_002", 0.5f, Broad)),
        Alone(her, "guest@funny_01"),
        Alone(him, "guest@funny_04"),
    ];

    private static (Photograph, Photograph) Alone(LumoRoleEntity person, string clip)
    {
        var photograph = new Photograph([person], clip, 0.5f, Any);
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
        var before = couple.ConvertAll(static person => (person.Transform.LocalPosition, person.Transform.LocalRotation));
        var middle = (her.Transform.Position + him.Transform.Position) / 2;
        try
        {
            foreach (var person in couple)
            {
                FaceView.SetSeen(person, photograph.Sitters.Contains(person));
                // Clips for two begin from the same place.
                person.Transform.Position = middle;
                person.Transform.LocalEuler = new(0, 180, 0);
                Pose(person, photograph);
            }
            return photograph.Picture = Shoot(watching, photograph);
        }
        finally
        {
            foreach (var (person, (place, turn)) in couple.Zip(before))
            {
                (person.Transform.LocalPosition, person.Transform.LocalRotation) = (place, turn);
                FaceView.SetSeen(person, true);
            }
        }
    }

    /// <param name="watching">The photographer stands where it does.</param>
    private static Texture Shoot(Camera watching, Photograph photograph)
    {
        var camera = FaceView.AddCamera(watching.Object, watching);
        var (sitters, shape) = (photograph.Sitters, photograph.Places.Average());
        var seen = SharedPart.Of(shape, [.. photograph.Places.Select(static place => new Vector2(place, 1))]);
        FaceView.Frame(camera, seen, sitters, sitters, sitters.Count == 1 ? FaceView.Gesture : FaceView.Face, Air);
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

    /// <param name="Sitters">Who is in it.</param>
    /// <param name="Clip">In which they are posed; of two each has their own of that name.</param>
    /// <param name="Moment">Share of it.</param>
    /// <param name="Places">Shapes, see <see cref="Narrow"/>.</param>
    private sealed record Photograph(List<LumoRoleEntity> Sitters, string Clip, float Moment, float[] Places)
    {
        public Texture? Picture { get; set; }
    }
}
