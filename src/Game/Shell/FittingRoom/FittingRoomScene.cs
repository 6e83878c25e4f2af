using Engine;
using Game.Stage;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>
/// A room for those who make people and clothes: bride and groom between all they can wear. Open it with <c>./view fitting_room</c>.
/// </summary>
internal static class FittingRoomScene
{
    private const string Stage = "fitting_room_stage";

    /// <summary>People need the game around them, so it starts first and opens the room instead of the cover page.</summary>
    public static void Register()
    {
        SceneHost.Register("fitting_room", static () => new SceneObject("Start").Add<GameInitializer>().openingScene = Stage);
        SceneHost.Register(Stage, Make);
    }

    private static void Make()
    {
        var root = new SceneObject(Stage);
        var canvas = Ui.Canvas(root);
        var page = Ui.Group(canvas, "Dressing");
        var (girl, boy) = (MakeWardrobe(page, 0), MakeWardrobe(page, 1));
        var looks = Ui.Place(page, "Looks", 0, -62, 560, 100).Pin(0.5f, 1);
        looks.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (14, Align.Middle));
        Ui.Round(looks, "Face", "round-cream", "avatar/head_01", 0, 0, 96);
        Ui.Round(looks, "Hair", "round-lilac", "UI/mu/mu_girl_hair", 0, 0, 96);
        Ui.Round(looks, "React", "round-mint", "heart", 0, 0, 96);
        Ui.Round(looks, "Surprise", "round-sky", "replay", 0, 0, 96);
        Ui.Round(looks, "Paint", "round-pink", "Sprite/Category/ico_girl_lipstick", 0, 0, 96);
        var room = Rooms.Add("portrait");
        root.Add<FittingRoomManager>(m =>
        {
            (m.dressing, m.girlWardrobe, m.boyWardrobe) = (page, girl, boy);
            (m.girlPlace, m.boyPlace) = (room.FindBelow("bride")!, room.FindBelow("groom")!);
        });
    }

    /// <param name="canvas">The scene's.</param>
    /// <param name="side">0 for the left side of the screen, 1 for the right.</param>
    /// <returns>Where the buttons go.</returns>
    private static SceneObject MakeWardrobe(SceneObject canvas, int side)
    {
        var panel = Ui.Card(canvas, "panel-blush", side == 0 ? 176 : -176, 0, 330, 740).Object.Pin(side, 0.5f);
        var window = Ui.Place(panel, "Window", 0, 0, 300, 700);
        window.Add<Mask>();
        window.Add<Image>(static i => i.Color = Color.Clear);
        var grid = Ui.Place(window, "Grid", 0, 0, 300, 700).Pin(0.5f, 1);
        grid.Rect!.Pivot = new(0.5f, 1);
        grid.Rect.AnchoredPosition = default;
        grid.Add<GridLayout>(static g => (g.CellSize, g.Spacing, g.ChildAlign) = (new(92, 92), new(6, 6), Align.Top));
        grid.Add<ContentFitter>();
        window.Add<ScrollView>(s => (s.Content, s.Window) = (grid, window));
        return grid;
    }
}
