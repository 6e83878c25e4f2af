using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Tests;

/// <summary>
/// Plays the real game with the pointer as a child would: touches what is to be seen, mostly what leads on, sometimes anything.
/// <c>./view child</c> lets it play in the window.
/// </summary>
public sealed class Child(SimulatedPlayer host, int seed)
{
    private static readonly string[] Ways =
        ["back", "Close", "Settings", "Intro", "Album", "Rank", "Profile", "achievement_", "schedule", "setRoleName", "Pause", "Sound", "Place", "step ", "role "];

    /// <summary>Out of a wedding that has begun: only once in a while, or it would never end.</summary>
    private const string WayOut = "GoMap";

    /// <summary>How many places of a tool it goes to in one drag.</summary>
    private const int Patience = 40;

    private readonly Random _chance = new(seed);
    private readonly Queue<string> _touched = new();

    public static int Day => LumoRoot.GetInstance<ScheduleManager>().ScheduleData.CurDayNum;

    /// <summary>What was done last, to tell where the child got stuck.</summary>
    public string Story => $"{string.Join(" > ", _touched)} (touch {(LumoMainController.Instance.TouchEnable ? "on" : "off")}, pop-up {(LumoMainController.isPopupShowing ? "open" : "none")})";

    /// <summary>One touch, and time to see what it does. What can be dragged is brought where it wants to go.</summary>
    public void Touch()
    {
        host.Seconds(0.4 + _chance.NextDouble());
        if (!LumoMainController.Instance.TouchEnable) return;
        if (SceneObject.FindFirst<GiftShow>() is { close: { } cross })
        {
            // Some can't wait for the third star.
            if (_chance.Next(8) == 0) host.Tap(Middle(cross.Object));
            return;
        }
        // What lies in the scene itself is no button.
        if (_chance.Next(3) == 0 && SceneObject.FindAll<IDragGoal>().Find(static t => t is not LumoUINormalButton && t.Goal is not null) is { } inScene)
        {
            Note($"{SceneHost.Active!.Name}:{inScene}");
            Bring(inScene);
            return;
        }
        var buttons = SceneObject.FindAll<LumoUINormalButton>().FindAll(static b => b.handleClick && IsSeen(b.Object));
        // The settings have switches and a cross instead of such buttons, and now and then a few that only open a page.
        var wantsBack = LumoMainController.isPopupShowing && (buttons.Count == 0 || _chance.Next(20) == 0);
        if (wantsBack) host.Back();
        if (wantsBack || buttons.Count == 0) return;
        var weights = buttons.ConvertAll(Weight);
        // Where nothing leads on, as while a couple dances, it mostly watches.
        if (!LumoMainController.isPopupShowing && _chance.NextDouble() > weights.Sum()) return;
        var at = _chance.NextDouble() * weights.Sum();
        var i = 0;
        while (i < buttons.Count - 1 && (at -= weights[i]) > 0) i++;
        Note($"{SceneHost.Active!.Name}:{Name(buttons[i])}");
        if (buttons[i] is IDragGoal { Goal: not null } thing) Bring(thing);
        else host.Tap(Middle(buttons[i].Object));
    }

    private static double Weight(LumoUINormalButton button) =>
        Name(button) == WayOut ? 0.006
        // The button that beats leads on, whatever it closes, and the eye finds it among many things.
        : button is GameUIScaleButton ? 8
        : Ways.Any(w => Name(button).Contains(w, StringComparison.OrdinalIgnoreCase)) ? 0.06
        : button is IDragGoal { Goal: not null } ? 3 : 1;

    private void Note(string what)
    {
        _touched.Enqueue(what);
        if (_touched.Count > 30) _touched.Dequeue();
    }

    private void Bring(IDragGoal thing)
    {
        if (thing.WorksInHand) host.Drag(thing.Grip, () => thing.Goal, 15, Patience);
        else host.Drag(thing.Grip, thing.Goal!.Value, 15);
    }

    /// <summary>As one who can't read and dares nothing: only where the hand points, or on the one button that beats.</summary>
    public void Follow()
    {
        host.Seconds(1);
        if (!LumoMainController.Instance.TouchEnable) return;
        if (SceneObject.FindFirst<DragGuideControl>() is { ShowingGuide: true })
        {
            var shown = SceneObject.FindAll<LumoUIDragButton>().Find(static b => b.Goal is not null && IsSeen(b.Object));
            if (shown is not null) Bring(shown);
            return;
        }
        var target = SceneObject.FindFirst<FtueOverlay>() is { hand.ActiveInHierarchy: true } guide ? guide.hand
            : SceneObject.FindFirst<QVGuideManager>() is { m_HandClick.ActiveInHierarchy: true } own ? own.m_HandClick
            : SceneObject.FindAll<GameUIScaleButton>().Find(static b => IsSeen(b.Object))?.Object;
        if (target is null) return;
        _touched.Enqueue($"{SceneHost.Active!.Name}:{target.Name}");
        host.Tap(InterfaceSpace.ToScreen(target.Transform.Position));
    }

    private static string Name(LumoUINormalButton button) => button.UseButtonID ? button.ButtonID.ToString() : button.ButtonKey ?? "";

    internal static Vector2 Middle(SceneObject o)
    {
        var middle = (o.Rect!.Min + o.Rect.Max) / 2;
        return InterfaceSpace.ToScreen(o.Transform.ToWorld(new Vector3(middle, 0)));
    }

    /// <summary>Within the screen, and nothing lies over it.</summary>
    private static bool IsSeen(SceneObject o)
    {
        var middle = Middle(o);
        if (Vector2.Clamp(middle, Vector2.Zero, Host.Platform.ScreenSize) != middle) return false;
        for (var hit = HitTest.At(middle)?.Transform; hit is not null; hit = hit.Parent)
            if (hit == o.Transform) return true;
        return false;
    }
}
