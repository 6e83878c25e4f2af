/*
 * Builds the office out of code, with no saved layout behind it. Make sets up the root with its
 * MapSceneManager, then lets three private builders each make one group on the shared canvas. Each
 * builder puts together its objects first and adds its control last, because the control's fields
 * are filled with those objects. The returned controls go to the manager, which thus holds the
 * desk, the meeting and the job list. The room model comes after them, and its named nodes give
 * people and cameras their places.
 */
using System.Numerics;
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The office: the room with its three views, what lies on the desk, the list of couples, and the meeting.</summary>
internal static class OfficeScene
{
    public static void Make()
    {
        var root = new SceneObject("Map");
        var manager = root.Add<MapSceneManager>();
        manager.BackSceneID = LumoSceneID.CoverPage;
        var canvas = Ui.Canvas(root);
        manager.normalUI = MakeDesk(canvas);
        manager.meetingPanel = MakeMeeting(canvas);
        manager.taskPanel = MakeJobList(canvas);
        // Made after the three panels, so it is the last child of the canvas.
        manager.popupParent = Ui.Group(canvas, "Popups");

        // Places for people and cameras are nodes of this model, found by name. The "!" only
        // quiets the compiler: a node renamed in the model leaves a null in the field, with no
        // error here.
        var room = Rooms.Add("office");
        LumoLoad.Instantiate("rooms/cup", room.FindBelow("cup"));
        var light = new SceneObject("Meeting light", root);
        // Off from the start; OfficePeople gets the object as meetingLight.
        light.SetActive(false);
        // "with" copies the Soft preset, so the preset itself keeps its direction. Normalizing
        // brings the vector from a length of about 1.22 to 1, roughly (0.37, 0.66, -0.66).
        light.Add<SceneLight>(static l => l.Settings = LightSettings.Soft with { Direction = Vector3.Normalize(new(0.45f, 0.8f, -0.8f)) });
        manager.people = root.Add<OfficePeople>(p =>
            (p.designerSpot, p.coupleSpot, p.meetingLight) = (room.FindBelow("designer")!, room.FindBelow("couple")!, light));
        manager.cameras = root.Add<OfficeCameras>(c =>
            (c.normal, c.jobs, c.meeting) = (room.FindBelow("camera main")!, room.FindBelow("camera jobs")!, room.FindBelow("camera meeting")!));
    }

    private static NormalUIControl MakeDesk(SceneObject canvas)
    {
        var desk = Ui.Group(canvas, "Desk");
        var day = Ui.Button<LumoUINormalButton>(desk, "schedule", "rosette", 74, -72, 104, 104).Object.Pin(0, 1);
        var level = Ui.Label(day, "1", 0, 8, 70, 46, 36);
        var score = Ui.Card(desk, "panel-white", -240, -66, 190, 68).Object.Pin(1, 1);
        Ui.Picture(score, "heart", -72, 2, 66, 66);
        var scoreText = Ui.Label(score, "0", 24, 2, 120, 40, 30);
        // ScorePanleControl hides this in its first frame. Its AddScore sets text and local
        // position anew before each rise, so "+0" and the offset of 40 are only starting values.
        var scoreTip = Ui.Label(score, "+0", 24, 40, 120, 40, 28);
        var settings = Ui.Round(desk, "Settings", "round-lilac", "settings", -72, -70, 88).Object.Pin(1, 1);

        // One object in three roles: the control's taskButton, the guide's calendar and the parent
        // of the badge. It belongs to neither leftSide nor rightSide.
        var shine = Ui.Place(desk, "Today", 0, 138, 250, 250).Pin(0.5f, 0);
        Ui.Picture(shine, "halo", 0, 0, 280, 280);
        Ui.Button<LumoUINormalButton>(shine, "TaskTip", "sticker-calendar", 0, 0, 158, 158);
        shine.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_office_calender);
        var badge = Ui.Picture(shine, "badge-pink", 68, 66, 56, 60).Object;
        var count = Ui.Label(badge, "1", 0, 2, 50, 36, 28);
        count.Color = Color.White;
        var trophy = Ui.Button<LumoUINormalButton>(desk, "Rank", "sticker-trophy", 330, 104, 140, 140).Object.Pin(0.5f, 0);
        var rank = Ui.Label(trophy, "50", 0, 22, 60, 36, 26);

        desk.Add<ScorePanleControl>(s => (s.levelText, s.scoreText, s.rankText, s.scoreTip) = (level, scoreText, rank, scoreTip));
        desk.Add<OfficeAutoGuide>(g => g.calendar = shine);
        return desk.Add<NormalUIControl>(n =>
        {
            (n.leftSide, n.rightSide) = ([day], [score, settings, trophy]);
            (n.taskButton, n.countBadge, n.countText) = (shine, badge, count);
        });
    }

    private static TaskPanelControl MakeJobList(SceneObject canvas)
    {
        var list = Ui.Group(canvas, "Jobs");
        var mask = Ui.Group(list, "Mask");
        mask.Add<Image>(static i => i.Color = Color.Clear);
        // Begins beyond the right edge: with its middle 600 past it and a width of 570, its left
        // side is still 315 outside. It has to be moved left to be seen.
        var panel = Ui.Card(list, "panel-blush", 600, 0, 570, 700).Object.Pin(1, 0.5f);
        var window = Ui.Place(panel, "Window", 0, 0, 530, 650);
        // Cuts off the cards that reach beyond the window while they scroll.
        window.Add<Mask>();
        window.Add<Image>(static i => i.Color = Color.Clear);
        var grid = Ui.Place(window, "Cards", 0, 0, 510, 640).Pin(0.5f, 1);
        // With the pivot at the top, the fitter lets the grid grow downwards only. Three couple
        // cards of 194 with two gaps of 18 make 618 and fit into the 650 of the window; a fourth
        // makes 830 and needs scrolling. The position is set after the pivot, as it is measured
        // from there.
        grid.Rect!.Pivot = new(0.5f, 1);
        grid.Rect.AnchoredPosition = new(0, -6);
        grid.Add<VerticalLayout>(static l => (l.Spacing, l.ChildAlign) = (18, Align.Top));
        grid.Add<ContentFitter>();
        var scroll = window.Add<ScrollView>(s => (s.Content, s.Window) = (grid, window));
        var close = Ui.Round(list, "CloseJobs", "round-sky", "back", 74, -74, 96);
        close.Object.Pin(0, 1);
        // Below the mask, the button shows and hides with it. Keeping the local values leaves the
        // numbers of its placement as they were set.
        close.Transform.SetParent(mask.Transform, ReparentMode.KeepLocalValues);
        return list.Add<TaskPanelControl>(p =>
            (p.mask, p.mainPanel, p.closeButton, p.grid, p.scrollView) = (mask, panel, close, grid, scroll));
    }

    private static MeetingPanelControl MakeMeeting(SceneObject canvas)
    {
        var meeting = Ui.Group(canvas, "Meeting");
        var bubble = Ui.Place(meeting, "Wishes", 0, -84, 10, 10).Pin(0.5f, 1);
        var paper = Ui.Picture(bubble, "bubble", 0, 0, 300, 112);
        // The row is only 10 wide, as its wishes spread from the middle to both sides. Four of 64
        // with gaps of 6 take 274 of the paper's 300.
        var wishes = Ui.Place(bubble, "Layout", 0, 2, 10, 80);
        wishes.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (6, Align.Middle));
        var bottom = Ui.Place(meeting, "Tasks", 0, 0, 0, 200).Pin(0.5f, 0);
        // Room for the wedding button and five task buttons: 172 + 5 × (146 + 14) = 972 of 1000.
        var tasks = Ui.Place(bottom, "Layout", 0, 104, 1000, 190);
        tasks.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (14, Align.Middle));
        // A child of the row like the task buttons, so the layout decides its place, not the zeros
        // here.
        var wedding = Ui.Button<WeddingTimeButton>(tasks, "Wedding", "round-start", 0, 0, 172, 182);
        Ui.Picture(wedding.Object, "bouquet", 0, 6, 96, 96);
        wedding.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_office_Dance);
        var mark = Ui.Picture(bottom, "ribbon", 0, 216, 190, 66).Object;
        Ui.Caption(mark, "More...", 0, 6, 140, 34, 24).Color = Color.White;
        var close = Ui.Round(meeting, "CloseMeeting", "round-sky", "back", 74, -74, 96);
        close.Object.Pin(0, 1);
        var shield = Ui.Group(meeting, "Shield");
        shield.Add<Image>(static i => i.Color = Color.Clear);
        return meeting.Add<MeetingPanelControl>(p =>
        {
            (p.thinkBubble, p.thinkLayout, p.thinkBackground) = (bubble, wishes, paper);
            (p.bottomPanel, p.elements, p.weddingButton) = (bottom, tasks, wedding);
            (p.closeButton, p.shield, p.secondListMark) = (close, shield, mark);
        });
    }
}
