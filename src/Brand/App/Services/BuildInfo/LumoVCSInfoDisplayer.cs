/*
 * Counts presses by screen zone and, when they spell the configured sequence, flips the wish to
 * show the build's commit and time. OnFrame turns a press into an anchor, TouchPosition matches
 * it, and DisplayVCSInfo records the wish. The first wish to show starts a routine that reads the
 * packaged JSON file; Refresh then makes the box, and later wishes only switch it on and off.
 * Because _shouldDisplay is kept apart from _loadStatus, a toggle during loading takes effect once
 * the file has been read.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Tells which build is running, in a small box over the game. It comes and goes when the zones of a sequence are tapped in order,
/// so nobody meets it by accident. It needs nothing else of the game.
/// </summary>
public sealed class LumoVCSInfoDisplayer : Component
{
    public const string INFO_FILE_NAME = "lumo_vcsinfo.json";
    /// <summary>
    /// Both reads LoadTime and prints it, so the build has to write the time in exactly this form.
    /// </summary>
    public const string INFO_TIME_FORMAT = "dd-MM-yyyy HH:mm";

    private const int AboveAll = 30_000;

    /// <summary>The taps so far that begin the sequence.</summary>
    private readonly List<LumoVCSAnchor> _matchQueue = [];
    private double _lastMatchTime;
    private LoadStatus _loadStatus;
    private LumoVCSInfo? _vcsInfo;
    private SceneObject? _display;
    private bool _shouldDisplay;

    public enum LoadStatus
    {
        None = 0,
        Loading = 1,
        Loaded = 2,
        LoadFailed = 3,
    }

    [Setting] public bool _showOnStart { get; set; }

    /// <summary>None for the usual one.</summary>
    [Setting] public Font? _displayFont { get; set; }

    [Setting] public Color _displayColor { get; set; } = new(0, 1, 0);

    [Setting] public LumoVCSAnchor _displayAnchor { get; set; } = LumoVCSAnchor.LowerRight;

    [Setting]
    public LumoVCSAnchor[] _detectSequence { get; set; } =
        [LumoVCSAnchor.UpperLeft, LumoVCSAnchor.UpperRight, LumoVCSAnchor.LowerLeft, LumoVCSAnchor.UpperLeft];

    /// <summary>How broad the zones at the edges are, as shares of the screen.</summary>
    [Setting] public Vector2 _detectBounds { get; set; } = new(0.15f);

    /// <summary>The longest pause after a tap that fitted, in seconds.</summary>
    [Setting] public float _detectTimeout { get; set; } = 2;

    public LoadStatus Status => _loadStatus;

    public static string LocalPathProtocolHeader => LumoPlatform.LocalPathProtocalHeader;

    public static string InfoFilePath => Path.Combine(Host.Settings.PackagedFolder, INFO_FILE_NAME);

    /// <summary>
    /// The low four bits hold the horizontal part and the next four the vertical one: LowerRight,
    /// 68, splits into 4 (Right) and 64 (Lower).
    /// </summary>
    public static LumoVCSAlignX GetAlignX(LumoVCSAnchor anchor) => (LumoVCSAlignX)((int)anchor & 15);

    public static LumoVCSAlignY GetAlignY(LumoVCSAnchor anchor) => (LumoVCSAlignY)((int)anchor & 240);

    public static LumoVCSAnchor GetAnchor(LumoVCSAlignX alignX, LumoVCSAlignY alignY) => (LumoVCSAnchor)((int)alignX | (int)alignY);

    public override void OnFirstFrame()
    {
        if (_showOnStart) DisplayVCSInfo(true);
    }

    public override void OnFrame()
    {
        if (Input.Phase == PointerPhase.Pressed) TouchPosition(GetTouchPoint(Input.Pointer));
    }

    /// <summary>The zone of a pixel; one part of it may be missing.</summary>
    public LumoVCSAnchor GetTouchPoint(Vector2 position)
    {
        // With bounds of 0.15, x up to 0.15 is Left, from 0.85 Right, and about 0.425 to 0.575
        // Center; y grows upwards. A press at shares (0.3, 0.9) gives Upper alone, 16, which is no
        // named anchor and so breaks the default sequence.
        var (at, edge) = (position / Host.Platform.ScreenSize, _detectBounds);
        var x = at.X <= edge.X ? LumoVCSAlignX.Left
            : at.X >= 1 - edge.X ? LumoVCSAlignX.Right
            : MathF.Abs(at.X - 0.5f) <= edge.X / 2 ? LumoVCSAlignX.Center : LumoVCSAlignX.None;
        var y = at.Y >= 1 - edge.Y ? LumoVCSAlignY.Upper
            : at.Y <= edge.Y ? LumoVCSAlignY.Lower
            : MathF.Abs(at.Y - 0.5f) < edge.Y / 2 ? LumoVCSAlignY.Middle : LumoVCSAlignY.None;
        return GetAnchor(x, y);
    }

    private void TouchPosition(LumoVCSAnchor zone)
    {
        if (_detectSequence.Length == 0) return;
        // A press outside the zones or after too long a pause drops the earlier taps; the new one
        // is still tried as a first tap below.
        if (zone == LumoVCSAnchor.None || Time.Now - _lastMatchTime > _detectTimeout) _matchQueue.Clear();
        _matchQueue.Add(zone);
        // If UpperLeft is tapped twice, the pair doesn't fit the default sequence, so the older
        // tap goes and the newer stays as its beginning. The loop ends at the latest with an empty
        // queue, which begins any sequence.
        if (!BeginsSequence())
        {
            // The wrong tap may go on with a later beginning of the sequence.
            do _matchQueue.RemoveAt(0);
            while (!BeginsSequence());
            return;
        }
        _lastMatchTime = Time.Now;
        if (_matchQueue.Count < _detectSequence.Length) return;
        // Emptied so that the closing UpperLeft of the default sequence doesn't also count as the
        // first tap of the next round.
        _matchQueue.Clear();
        DisplayVCSInfo(!_shouldDisplay);
    }

    private bool BeginsSequence() => _detectSequence.AsSpan().StartsWith(_matchQueue.ToArray());

    public void DisplayVCSInfo(bool display)
    {
        if (display == _shouldDisplay) return;
        _shouldDisplay = display;
        // Only the status None starts a load, so a failed one isn't tried again. While loading,
        // Refresh does nothing, and the routine calls it at the end with whatever wish holds by
        // then.
        if (display && _loadStatus == LoadStatus.None) StartRoutine(LoadVCSInfoAsync());
        else Refresh();
    }

    private IEnumerator LoadVCSInfoAsync()
    {
        _loadStatus = LoadStatus.Loading;
        var request = new WebRequest(LocalPathProtocolHeader + InfoFilePath);
        yield return request;
        if (request.Error is { } error)
        {
            Log.Warning($"{nameof(LumoVCSInfoDisplayer)}->LoadVCSInfoAsync: load vcs info FAILED! [{error}]");
            _loadStatus = LoadStatus.LoadFailed;
            yield break;
        }
        _vcsInfo = Read(request.Text);
        // Text that is no valid JSON arrives here as null and counts as failed, like a missing or
        // empty commit, so MakeDisplay can rely on _vcsInfo being set.
        _loadStatus = _vcsInfo is { CommitId.Length: > 0 } ? LoadStatus.Loaded : LoadStatus.LoadFailed;
        Refresh();
    }

    private static LumoVCSInfo? Read(string text)
    {
        try
        {
            return JsonMapper.FromJson<LumoVCSInfo>(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    private void Refresh()
    {
        if (_loadStatus != LoadStatus.Loaded) return;
        // Made on the first showing after loading and then reused; hiding before that leaves it
        // null.
        if (_shouldDisplay) _display ??= MakeDisplay();
        _display?.SetActive(_shouldDisplay);
    }

    private SceneObject MakeDisplay()
    {
        var root = new SceneObject("Build", Object);
        root.Add<Canvas>(static c => c.Order = AboveAll);
        var box = new SceneObject("Box", root);
        box.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Black.WithAlpha(0.6f), false));
        var text = Parts.Fill(box, "Text").Add<Text>(t =>
        {
            (t.Font, t.Color, t.Align, t.Wraps, t.CatchesTouches) = (_displayFont, _displayColor, Align.Middle, false, false);
            // Two hundredths of the screen's height, rounded up, but at least 16 pixels: 1080
            // gives 22, 720 gives 16. The division turns pixels into interface units.
            t.Size = MathF.Max(MathF.Ceiling(Host.Platform.ScreenSize.Y * 0.02f), 16) / InterfaceSpace.PixelsPerUnit;
            t.Content = $"{InitDisplayContent()} [{_vcsInfo!.CommitId}]";
        });
        var rect = InterfaceRect.For(box);
        // Serves as both anchors and the pivot, so the box touches its place from inside the
        // screen: LowerRight gives (1, 0). A missing part falls back to left or top.
        var corner = new Vector2(
            GetAlignX(_displayAnchor) switch { LumoVCSAlignX.Right => 1, LumoVCSAlignX.Center => 0.5f, _ => 0 },
            GetAlignY(_displayAnchor) switch { LumoVCSAlignY.Lower => 0, LumoVCSAlignY.Middle => 0.5f, _ => 1 });
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition) = (corner, corner, corner, Vector2.Zero);
        // Measured once the content and font size are set, with four pixels added to the width.
        rect.Size = text.PreferredSize + new Vector2(4 / InterfaceSpace.PixelsPerUnit, 0);
        return root;
    }

    /// <summary>The time of the build where the player is.</summary>
    private string InitDisplayContent()
    {
        const DateTimeStyles Universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // The time is read as universal, then shifted: 23:30 shows as 01:30 of the next day two
        // hours east. If it can't be read, the box shows the commit alone.
        if (DateTime.TryParseExact(_vcsInfo!.LoadTime, INFO_TIME_FORMAT, CultureInfo.InvariantCulture, Universal, out var time))
            return time.ToLocalTime().ToString(INFO_TIME_FORMAT, CultureInfo.InvariantCulture);
        Log.Error($"{nameof(LumoVCSInfoDisplayer)}->InitDisplayContent: load time parse failed [{_vcsInfo.LoadTime}]");
        return "";
    }
}
