using Engine;

namespace Game.Stage;

/// <summary>Puts a room into a scene's recipe, with the main camera at one of the room's own views.</summary>
public static class Rooms
{
    /// <param name="room">A model in "rooms/", or the path of another one.</param>
    /// <param name="view">A camera of the room, such as "main".</param>
    public static SceneObject Add(string room, string view = "main") => Add(room, view, out _);

    /// <inheritdoc cref="Add(string, string)"/>
    /// <param name="room">A model in "rooms/", or the path of another one.</param>
    /// <param name="view">A camera of the room, such as "main".</param>
    /// <param name="camera">The main one, for scenes that open beside another.</param>
    public static SceneObject Add(string room, string view, out Camera camera)
    {
        var eye = new SceneObject("Main Camera") { Tag = Camera.MainTag };
        camera = eye.Add<Camera>();
        eye.Add<CameraBrain>();
        var set = SceneObject.Instantiate(Resources.Load<SceneObject>(room.Contains('/') ? room : $"rooms/{room}")!);
        set.FindBelow($"camera {view}")?.SetActive(true);
        return set;
    }
}
