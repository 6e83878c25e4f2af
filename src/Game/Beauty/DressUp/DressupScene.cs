/*
 * Builds a dressing room in code: canvas and buttons first, then the room, then the controls that
 * work in it. Both public methods lead to the same builder and differ in scene id, name and
 * _isSecondaryRole. The name chooses the room and is the prefix of its walls and doors. Local
 * functions at the end find spots by name and load pieces. The scene manager is added last,
 * because it is handed all the other controls.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>The dressing room of the couple, and that of their friends, which only looks different.</summary>
internal static class DressupScene
{
    public static void Make() => Make(LumoSceneID.DressUp, "dressing", isSecondaryRole: false);

    public static void MakeSecondary() => Make(LumoSceneID.DressUpSecondary, "dressing_friends", isSecondaryRole: true);

    private static void Make(LumoSceneID scene, string name, bool isSecondaryRole)
    {
        var root = new SceneObject(scene.ToString());
        var canvas = Ui.Canvas(root);
        var panels = Ui.Group(canvas, "Panel");
        // Beside the panel in any window, not below it.
        var tip = TaskTipControl.Create(Ui.Place(canvas, "Wish corner", -643, 250, 10, 10).Pin(1, 0.5f), Vector2.Zero);
        Ui.Round(canvas, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Common_Back).Object.Pin(0, 1);

        var room = Rooms.Add(name);
        var people = root.Add<DressupRoleControl>(r =>
        {
            // Decides whether Init takes the couple or makes the two friends, so it has to be set
            // before Init runs.
            r._isSecondaryRole = isSecondaryRole;
            (r._girlOriginPos, r._girlHidePos, r._boyOriginPos, r._boyHidePos) = (Spot("girl_origin"), Spot("girl_hide"), Spot("boy_origin"), Spot("boy_hide"));
            (r._pointList1, r._pointList2, r._pointList1Reverse, r._pointList2Reverse) = (Way("list1"), Way("list2"), Way("list1_reverse"), Way("list2_reverse"));
        });
        var cameras = root.Add<DressupCameraControl>(c =>
        {
            (c._cameraOriginPos, c._cameraPosEarrings, c._cameraPosTie) = (View("main"), View("jewels"), View("tie"));
            (c._cameraPosShoesGirl, c._cameraPosShoesBoy) = (View("shoes_girl"), View("shoes_boy"));
        });
        var walls = root.Add<DressupBgControl>(b =>
        {
            (b._bgFloor, b._bgBackWall, b._bgMiddleWall) = (room, Piece("back_wall"), Piece("middle_wall"));
            (b._bgFrontLeft, b._bgFrontRight) = (Piece("front_left"), Piece("front_right"));
            (b._anchorLeft, b._anchorLeft_Hide) = (Spot("anchor_left"), Spot("anchor_left_hide"));
            (b._anchorRight, b._anchorRight_Hide) = (Spot("anchor_right"), Spot("anchor_right_hide"));
            (b._anchorMiddle_Left, b._anchorMiddle_Right) = (Spot("anchor_middle_left"), Spot("anchor_middle_right"));
            (b._anchorBack_Left, b._anchorBack_Right) = (Spot("anchor_back_left"), Spot("anchor_back_right"));
            // Doors hang on spots of the back wall and so travel with it when it slides. The wall
            // must therefore be assigned earlier in this callback.
            b.doors = b.Object.Add<WardrobeDoors>(d => (d.hers, d.his) = (Doors(b._bgBackWall, "her"), Doors(b._bgBackWall, "his")));
        });
        // Its spots are on the back wall too, so the walls must be made before the mirror.
        var mirror = root.Add<MirrorTwin>(m => (m.girlSpot, m.boySpot) = (walls._bgBackWall.FindBelow("mirror_girl")!, walls._bgBackWall.FindBelow("mirror_boy")!));
        var touch = root.Add<RoleTouch>();
        root.Add<GameDressupSceneManager>(m =>
        {
            (m.BackSceneID, m._isSecondaryRole, m._taskTip, m._uiRoot) = (LumoSceneID.Map, isSecondaryRole, tip, panels);
            (m._dressupRoleControl, m._dressupCameraControl, m._dressupBgControl, m._roleTouch) = (people, cameras, walls, touch);
            m._mirror = mirror;
        });

        // The name must exist in both rooms. A missing one passes here as null and fails only
        // where it is used.
        SceneObject Spot(string spot) => room.FindBelow(spot)!;
        // "list1" gives list1_1, list1_2 and list1_3, in walking order; the last is where they
        // stay.
        List<SceneObject> Way(string way) => [Spot($"{way}_1"), Spot($"{way}_2"), Spot($"{way}_3")];
        VirtualCamera View(string view) => Spot($"camera {view}").Get<VirtualCamera>()!;
        // "back_wall" in the room "dressing" loads rooms/dressing_back_wall.
        SceneObject Piece(string piece) => LumoLoad.Instantiate($"rooms/{name}_{piece}", null)!;
        List<SceneObject> Doors(SceneObject wall, string whose) =>
            [Door(wall.FindBelow($"door_{whose}_left")!), Door(wall.FindBelow($"door_{whose}_right")!)];
        // One model per room serves for all four doors; the spot alone decides where it hangs.
        SceneObject Door(SceneObject spot) => LumoLoad.Instantiate($"rooms/{name}_door", spot)!;
    }
}
