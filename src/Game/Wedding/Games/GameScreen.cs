using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>What the games beside a wedding have in common: a place with its camera, the pause, and photographs for the card.</summary>
/// <param name="Manager">On the scene's first object.</param>
/// <param name="Room">Its spots are objects below it.</param>
/// <param name="Camera">Shows the room.</param>
/// <param name="Interface">Everything of the game goes here: below the card's editor and the flash.</param>
internal sealed record GameScreen<T>(T Manager, SceneObject Room, Camera Camera, SceneObject Interface)
    where T : WeddingGameManager, new()
{
    /// <param name="scene">Names the first object.</param>
    /// <param name="room">A model in "rooms/".</param>
    /// <param name="view">The camera's first place in it.</param>
    public static GameScreen<T> Make(LumoSceneID scene, string room, string view = "main")
    {
        var root = new SceneObject(scene.ToString());
        var manager = root.Add<T>(static m => m.BackSceneID = LumoSceneID.Map);
        var set = Rooms.Add(room, view, out var camera);
        manager.room = set;
        var canvas = Ui.Canvas(root);
        var content = Ui.Group(canvas, "Game");
        manager.pause = Ui.Round(canvas, "", "round-lilac", "pause", 74, -74, 96).WithId(LumoUIButtonID.Common_Back).Object.Pin(0, 1);
        var cards = Ui.Group(canvas, "Card maker");
        var flash = Ui.Group(canvas, "Flash").Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, false));
        var eye = new SceneObject("Photographer's view", root);
        eye.SetActive(false);
        manager.m_ShootCamera = eye.Add<Camera>(static c => c.Layers = ~(1 << FaceView.HiddenLayer));
        var shoot = cards.Add<CardMakerShoot>(s => s.SetCamera(manager.m_ShootCamera));
        manager.m_CardMakerControl = cards.Add<WGCardMakerControl>(c => (c.m_ShootControl, c.m_MaskImage) = (shoot, flash));
        return new(manager, set, camera, content);
    }

    /// <summary>A spot of the room.</summary>
    public SceneObject Spot(string name) => Room.FindBelow(name) ?? throw new InvalidOperationException($"{Room.Name} has no spot {name}");
}
