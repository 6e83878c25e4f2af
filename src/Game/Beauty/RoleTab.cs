using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>The face of somebody who gets ready; a touch brings them to the front.</summary>
public sealed class RoleTab : LumoUINormalButton
{
    [Setting] public Image face = null!;

    /// <summary>Below the face, where it says who this is.</summary>
    [Setting] public SceneObject plate = null!;

    /// <summary>The same writing, one as the shadow of the other.</summary>
    [Setting] public List<Text> labels = [];

    public void Show(GameRoleDB? person)
    {
        if (person is not null) face.Sprite = FacePictures.Of(person);
    }

    public void Label(string text)
    {
        plate.SetActive(text.Length > 0);
        labels.ForEach(l => l.Content = text);
    }
}
