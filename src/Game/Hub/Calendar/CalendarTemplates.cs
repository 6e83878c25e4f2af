using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The calendar, its days, and what stands on them.</summary>
internal static class CalendarTemplates
{
    private const float DayWidth = 250;
    private const float DayHeight = 604;

    public static void Register()
    {
        Recipes.Register("Schedule", MakeCalendar);
        Recipes.Register("scheduleItem", MakeDay);
        Recipes.Register("missionItem", MakeCouple);
        Recipes.Register("bannerItem", MakeBanner);
        Recipes.Register("scheduleendTip", MakeEnd);
        Recipes.Register("LevelUpEffect", MakeLevelUp);
        Recipes.Register("schedule_newbanner_fireworks", static () => MakeConfetti(40, 950));
        Recipes.Register("schedule_unlock_fireworks", static () => MakeConfetti(90, 900));
    }

    private static SceneObject MakeCalendar()
    {
        var root = new SceneObject("Schedule");
        InterfaceRect.For(root).Fill();
        root.Add<AppModalView>();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.25f));
        // The day's rosette on the desk.
        var start = Ui.Place(root, "Start", 74, -72, 0, 0).Pin(0, 1);
        var flying = Ui.Group(root, "Flying");
        var panel = Ui.Card(flying, "panel-blush", 0, -8, 0, 0).Object;
        (panel.Rect!.AnchorMin, panel.Rect.AnchorMax, panel.Rect.SizeDelta) = (new(0, 0.5f), new(1, 0.5f), new(-84, 690));
        var window = Ui.Group(panel, "Window");
        window.Rect!.Fill(22);
        window.Add<Mask>();
        window.Add<Image>(static i => i.Color = Color.Clear);
        var days = Ui.Place(window, "Days", 0, 0, 100, 640);
        days.Add<HorizontalLayout>(static l => (l.ChildAlign, l.Padding) = (Align.Left, new Padding(SchedulePopup.StripEnd, SchedulePopup.StripEnd, 0, 0)));
        var scroll = window.Add<ScrollView>(s => (s.Content, s.Window, s.Horizontal, s.Vertical) = (days, window, true, false));
        Ui.Round(panel, "", "round-sky", "back", 22, -22, 100).WithId(LumoUIButtonID.Popup_Close).Object.Pin(0, 1);
        var hand = Ui.Picture(flying, "hand-1", 0, 0, 100, 100).Object;
        hand.Add<TweenPosition>(static t => (t.from, t.end) = (new(-46, -62, 0), new(-36, -78, 0)));
        return root.Add<SchedulePopup>(p =>
        {
            (p.m_ScaleParent, p.m_PopupKey, p.startPos) = (flying, "Schedule", start);
            (p.grid, p.scroll, p.cellWidth, p.guideHand) = (days, scroll, DayWidth + 14, hand);
        }).Object;
    }

    private static SceneObject MakeDay()
    {
        var root = new SceneObject("scheduleItem");
        InterfaceRect.For(root).Size = new(DayWidth + 14, 640);
        var paper = Ui.Picture(root, "UI/paper_yellow", 0, -12, DayWidth, DayHeight);
        var content = Ui.Place(root, "Content", 0, -28, DayWidth - 24, DayHeight - 64);
        var couples = Column(content, "Couples", Align.Top, 4);
        var news = Column(content, "News", Align.Bottom, 2);
        var ribbon = Ui.Picture(root, "UI/paper_title_yellow", 0, 280, 208, 66);
        var title = Ui.Label(ribbon.Object, "", 0, 8, 140, 40, 28);
        var pins = ((string[])["pin-flowers", "pin-hearts", "pin-bow", "pin-bird"])
            .Select(pin => Ui.Picture(root, pin, 92, -288, 72, 72).Object).ToList();
        var today = Ui.Picture(root, "today", 98, 268, 72, 72).Object;
        return root.Add<ScheduleItem>(d =>
        {
            (d.title, d.paper, d.titlePaper, d.todayTip) = (title, paper, ribbon, today);
            (d.missionGrid, d.bannerGrid, d.decorations) = (couples, news, pins);
        }).Object;
    }

    private static SceneObject Column(SceneObject parent, string name, Align align, float spacing)
    {
        var column = Ui.Group(parent, name);
        column.Add<VerticalLayout>(l => (l.Spacing, l.ChildAlign) = (spacing, align));
        return column;
    }

    private static SceneObject MakeCouple()
    {
        var root = new SceneObject("missionItem");
        InterfaceRect.For(root).Size = new(214, 92);
        var face = root.Add<Image>(static i => i.Sprite = Resources.Load<Sprite>("UI/task_01"));
        var place = Ui.Picture(root, "heart", 8, 0, 54, 54).Object.Pin(0, 0.5f);
        place.Rect!.Pivot = new(0, 0.5f);
        var stamp = Ui.Picture(root, "stamp", 35, 0, 64, 64).Object.Pin(0, 0.5f);
        var name = Ui.Label(root, "", 0, 0, 140, 56, 24);
        name.SmallestSize = 14;
        var button = root.Add<LumoUITweenScaleButton>(static b =>
            (b.ButtonKey, b.pressScale, b.startAutomatically) = ("MissionItem", 1.04f, false));
        return root.Add<MissionItem>(m =>
            (m.background, m.customerName, m.stampPlace, m.stamp, m.button) = (face, name, place, stamp, button)).Object;
    }

    private static SceneObject MakeBanner()
    {
        var root = new SceneObject("bannerItem");
        InterfaceRect.For(root).Size = new(216, 86);
        var ticket = Ui.Picture(root, "banner_bg_01", 0, 0, 216, 90);
        var icon = Ui.Picture(root, "ico_cake_design", -68, 2, 72, 72);
        var text = Ui.Label(root, "", 28, 2, 104, 66, 20);
        text.SmallestSize = 12;
        return root.Add<BannerItem>(b => (b.background, b.icon, b.describe) = (ticket, icon, text)).Object;
    }

    private static SceneObject MakeEnd()
    {
        var root = new SceneObject("scheduleendTip");
        InterfaceRect.For(root).Size = new(DayWidth + 14, 640);
        Ui.Picture(root, "halo", 0, 30, 250, 250);
        var day = Ui.Label(root, "", 0, 60, 170, 50, 34);
        var tip = Ui.Label(root, "", 0, 8, 170, 44, 26);
        Ui.Picture(root, "pin-flowers", -70, -90, 90, 90);
        Ui.Picture(root, "pin-hearts", 72, 150, 90, 90);
        return root.Add<ScheduleEndTip>(e => (e.dayText, e.tipText) = (day, tip)).Object;
    }

    private static SceneObject MakeLevelUp()
    {
        var root = new SceneObject("LevelUpEffect");
        InterfaceRect.For(root).Fill();
        root.Add<AppModalView>();
        var shade = root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.35f));
        var growing = Ui.Group(root, "Growing");
        var rosetteOnDesk = Ui.Place(growing, "Desk", 74, -72, 0, 0).Pin(0, 1);
        var badge = Ui.Place(growing, "Badge", 0, 10, 0, 0);
        Ui.Picture(badge, "halo", 0, 0, 520, 520);
        Ui.Picture(badge, "pin-flowers", -190, 130, 130, 130);
        Ui.Picture(badge, "pin-hearts", 190, -130, 130, 130);
        var rosette = Ui.Picture(badge, "rosette", 0, 20, 300, 300).Object;
        var number = Ui.Label(rosette, "", 0, 28, 150, 110, 96);
        Ui.Picture(badge, "ribbon", 0, -200, 560, 110);
        var words = Ui.Caption(badge, "txt_level_up", 0, -190, 420, 60, 34);
        words.Color = Color.White;
        var confetti = MakeConfetti(90, 1100);
        confetti.Transform.SetParent(growing.Transform, ReparentMode.KeepLocalValues);
        return root.Add<LevelUpEffectPopup>(p =>
        {
            (p.m_ScaleParent, p.m_PopupKey) = (growing, "LevelUpEffect");
            (p.shade, p.levelNum, p.heart, p.hidePos) = (shade, number, badge, rosetteOnDesk);
        }).Object;
    }

    private static SceneObject MakeConfetti(int count, float speed)
    {
        var root = new SceneObject("Confetti");
        InterfaceRect.For(root).Size = default;
        root.Add<ConfettiBurst>(c => (c.count, c.speed) = (count, speed));
        return root;
    }
}
