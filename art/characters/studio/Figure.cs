using System.Numerics;
using Engine;
using Lumora.Content;
using RoomPictures;

namespace PeoplePictures;

/// <param name="Job">The picture.</param>
/// <param name="People">Who is to be seen besides its models.</param>
internal sealed record Shot(Job Job, Figure[]? People = null);

/// <param name="Role">A role of the wardrobe's list.</param>
/// <param name="Wears">Ids of the list.</param>
/// <param name="Clip">A clip's path; without one the person stands as made.</param>
/// <param name="Moment">In seconds.</param>
/// <param name="Place">Where the person stands.</param>
/// <param name="Turn">About the upright axis, in degrees.</param>
/// <param name="Face">One of the ten face shapes.</param>
/// <param name="Skin">A colour.</param>
internal sealed record Figure(string Role, string[] Wears, string? Clip = null, float Moment = 0, float[]? Place = null, float Turn = 0, int? Face = null, string? Skin = null)
{
    /// <summary>Made as the game makes its people.</summary>
    public void Add(SceneObject stage)
    {
        var person = LumoRoleEntity.Create(Role, Role, stage);
        person.Dress.SetDress(Wears);
        if (Face is { } shape) person.SetFace(shape);
        if (Skin is not null) person.SetSkin(Color.Hex(Skin));
        if (Clip is not null)
        {
            person.Animation.Play(Clip);
            person.GetInChildren<Animator>()!.Sample(Clip, Moment);
        }
        if (Place is [var x, var y, var z]) person.Transform.LocalPosition = new Vector3(x, y, z);
        person.Transform.LocalEuler = new Vector3(0, Turn, 0);
    }
}
