using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>Photographs of a couple as it sits before the desk: what a card will look like with the two on it.</summary>
internal sealed class CouplePhotographs(LumoRoleEntity her, LumoRoleEntity him)
{
    /// <summary>In pixels. They are shown small.</summary>
    private const float Height = 300;

    /// <summary>Around heads and shoulders, as a share of their size.</summary>
    private const float Air = 0.12f;

    /// <summary>Width to height of a place: from the first on, two have room beside each other; from the second on, it takes the wide photograph.</summary>
    private const float RoomForTwo = 0.7f, Wide = 1.1f;

    /// <summary>Each with the narrowest and the widest place that it fills.</summary>
    private readonly Photograph
        _bothWide = new([her, him], 1.4f, [1.2f, 2.1f]), _both = new([her, him], 0.9f, [0.75f, 1]),
        _her = new([her], 0.8f, [0.6f, 1.35f]), _him = new([him], 0.8f, [0.6f, 1.35f]);

    /// <summary>A routine: one in a frame, before the first is needed.</summary>
    public IEnumerator TakeAll()
    {
        foreach (var photograph in new[] { _bothWide, _both, _her, _him })
        {
            Take(photograph);
            yield return null;
        }
    }

    /// <summary>The largest place that has room for two shows both of them, the next ones one each; after three it begins anew.</summary>
    public void Fill(CardMakerItem card)
    {
        var places = card.SizeList.Select(static (size, place) => (Size: size, Shape: size.X / size.Y, Place: place))
            .OrderByDescending(static p => p.Shape >= RoomForTwo).ThenByDescending(static p => p.Size.X * p.Size.Y);
        foreach (var (i, (_, shape, place)) in places.Index())
            card.SetTexture(place, Take((i % 3) switch { 0 => shape < Wide ? _both : _bothWide, 1 => _her, _ => _him }));
    }

    private Texture? Take(Photograph photograph)
    {
        if (photograph.Picture is not null || Camera.Main is not { } watching) return photograph.Picture;
        var camera = FaceView.AddCamera(watching.Object, watching);
        var seen = SharedPart.Of(photograph.Shape, [.. photograph.Places.Select(static shape => new Vector2(shape, 1))]);
        FaceView.Frame(camera, seen, photograph.Sitters, photograph.Sitters, FaceView.Face, Air);
        foreach (var person in (ReadOnlySpan<LumoRoleEntity>)[her, him])
        {
            FaceView.SetSeen(person, photograph.Sitters.Contains(person));
            person.Get<Eyelids>()?.Open();
            person.Get<Gaze>()?.LookInto(camera.Transform.Position);
        }
        var screen = new Vector2(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height);
        var (whole, part) = CardMakerShoot.GetPart(screen, new Vector2(photograph.Shape, 1), Height);
        photograph.Picture = QVShot.GetScreenShotOfPart(whole, part, camera, isSmooth: true);
        foreach (var person in (ReadOnlySpan<LumoRoleEntity>)[her, him])
        {
            FaceView.SetSeen(person, true);
            person.Get<Gaze>()?.LookBack();
        }
        SceneObject.Destroy(camera.Object);
        return photograph.Picture;
    }

    /// <param name="Sitters">Who is in it.</param>
    /// <param name="Shape">Its width to its height.</param>
    /// <param name="Places">The same of the places.</param>
    private sealed record Photograph(List<LumoRoleEntity> Sitters, float Shape, float[] Places)
    {
        public Texture? Picture { get; set; }
    }
}
