/*
 * Builds the objects of a task scene in code: a canvas with buttons and a grid for the wishes, and
 * a room for the couple. StandInTaskManager gets them and runs the scene.
 */
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.StandIns;

internal static class StandInScenes
{
    /// <summary>The couple on the left, the wishes of the task on the right.</summary>
    public static void MakeTask(LumoSceneID scene)
    {
        var root = new SceneObject(scene.ToString());
        var canvas = Ui.Canvas(root);
        var back = Ui.Round(canvas, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Common_Back);
        back.Object.Pin(0, 1);
        var wishes = Ui.Place(canvas, "Wishes", 320, 60, 480, 420).Pin(0.5f, 0.5f);
        // Two cells and their gap take 408 of 480 units; a third would need 626.
        wishes.Add<GridLayout>(static g => (g.CellSize, g.Spacing, g.ChildAlign) = (new(190, 190), new(28, 28), Align.Middle));
        var next = Ui.Round<GameUIScaleButton>(canvas, "", "round-mint", "tick", 320, -270, 150).WithId(LumoUIButtonID.Common_Complete);
        next.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dressup_vbutton);
        var room = Rooms.Add("portrait", "beside");
        // Added last, for its fields point at what was made above; the room must have "bride" and
        // "groom".
        root.Add<StandInTaskManager>(m =>
        {
            (m.nextButton, m.wishes, m.BackSceneID) = (next.Object, wishes, LumoSceneID.Map);
            (m.bridePlace, m.groomPlace) = (room.FindBelow("bride")!, room.FindBelow("groom")!);
        });
    }
}
