using System.Numerics;
using Engine;
using RoomPictures;

namespace PeoplePictures;

/// <param name="Job">The picture.</param>
/// <param name="People">Who is to be seen besides its models.</param>
internal sealed record Shot(Job Job, Figure[]? People = null);

/// <param name="Models">Head, body and everything worn.</param>
/// <param name="Tucked">Those of them that a coat covers: only their first part is drawn.</param>
/// <param name="Clip">A clip's path; without one the person stands as made.</param>
/// <param name="Moment">In seconds.</param>
/// <param name="Place">Where the person stands.</param>
/// <param name="Turn">About the upright axis, in degrees.</param>
/// <param name="Face">One of the ten face shapes.</param>
/// <param name="Skin">A colour.</param>
/// <param name="Bouquet">What the right hand holds: a model's path.</param>
/// <param name="MakeUp">Pictures by the part of the face that they replace; those of the head lie on the skin.</param>
internal sealed record Figure(string[] Models, string[] Tucked, string? Clip = null, float Moment = 0, float[]? Place = null, float Turn = 0,
    int Face = -1, string? Skin = null, string? Bouquet = null, Dictionary<string, string>? MakeUp = null)
{
    /// <summary>Each model has the whole skeleton; all of them are posed alike, which looks as if they shared one.</summary>
    public void Add(SceneObject stage)
    {
        var person = new SceneObject("Person", stage);
        foreach (var path in Models)
        {
            var model = SceneObject.Instantiate(Resources.Load<SceneObject>(path)!, person);
            foreach (var part in model.GetAllInChildren<SkinnedRenderer>()) Dress(part, Tucked.Contains(path));
            if (Bouquet is not null && path.Contains("_body", StringComparison.Ordinal)) Hold(model);
            if (Clip is not null) Pose(model);
        }
        if (Place is [var x, var y, var z]) person.Transform.LocalPosition = new Vector3(x, y, z);
        person.Transform.LocalEuler = new Vector3(0, Turn, 0);
    }

    private void Dress(SkinnedRenderer part, bool isTucked)
    {
        for (var shape = 0; shape < 10; shape++) part.SetShape(shape, shape == Face ? 100 : 0);
        if (Skin is not null && part.Name is "Head" or "Body") part.Material!.Color = Color.Hex(Skin);
        if (MakeUp?.GetValueOrDefault(part.Name) is { } picture) part.Material!.SetTexture(part.Name == "Head" ? "_LayerTex1" : "mainTexture", Resources.Load<Texture>(picture));
        if (isTucked) part.SharedMaterials = [part.SharedMaterials[0]];
    }

    private void Pose(SceneObject model)
    {
        var controller = new AnimationController();
        controller.Add(Clip!, Resources.Load<ClipFile>(Clip!)!.Clips[0]);
        model.Add<Animator>(a => a.Controller = controller).Sample(Clip!, Moment);
    }

    /// <summary>As the game puts bouquets into hands.</summary>
    private void Hold(SceneObject body)
    {
        var hand = body.GetInChildren<SkinnedRenderer>()!.Bones.First(static b => b!.Object.Name == "Hand_Right")!.Object;
        var held = SceneObject.Instantiate(Resources.Load<SceneObject>(Bouquet!)!, hand);
        (held.Transform.LocalPosition, held.Transform.LocalEuler) = (new Vector3(-0.081f, 0.042f, -0.013f), new Vector3(9.1712f, 0.209f, 28.76f));
    }
}
