/*
 * Narrows a panel's anchors to the safe part of the canvas on the chosen sides, while the other
 * sides keep the anchors that the panel had before its first fit. Each lifecycle method passes its
 * own moment to Refresh, which goes on to RefreshSafeArea only when the mode names that moment and
 * the fit is still to be done or is continuous. SafeAreaChildAntiFitter reads the outcome from
 * here to undo the fit for a child.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Keeps a panel that fills the canvas inside the safe area, on the sides it is told to.</summary>
public sealed class SafeAreaFitter : Component
{
    public const FitMode FIT_MODE_ALL = FitMode.Left | FitMode.Right | FitMode.Top | FitMode.Bottom;

    private FitMode _lastFitMode;
    private (Vector2, Vector2) _lastSafeArea;
    private Vector2 _originalAnchorMin, _originalAnchorMax;

    [Flags]
    public enum FitMode
    {
        None = 0,
        Left = 1,
        Right = 2,
        Top = 4,
        Bottom = 8,
    }

    /// <summary>
    /// The bits that RefreshMode is made of: those from 256 up name a moment, and 1 asks for
    /// repetition.
    /// </summary>
    [Flags]
    public enum RefreshFlag
    {
        Once = 0,
        Continuous = 1,
        OnCreated = 256,
        OnFirstFrame = 512,
        AfterFirstFrame = 1024,
        OnFrame = 2048,
    }

    public enum RefreshMode
    {
        OnCreated = 256,
        OnFirstFrame = 512,
        AfterFirstFrame = 1024,
        OnFrameOnce = 2048,
        /// <summary>
        /// OnFrame and Continuous together, 2048 + 1, so the area is compared in each frame; 2048
        /// alone stops after the first success.
        /// </summary>
        OnFrameContinuously = 2049,
    }

    [Setting] public RefreshMode _refreshMode { get; set; } = RefreshMode.OnFirstFrame;

    [Setting] public FitMode _fitMode { get; set; } = FIT_MODE_ALL;

    /// <summary>None for the component's own rectangle.</summary>
    [Setting] public InterfaceRect? _panel { get; set; }

    public InterfaceRect? Panel => _panel ??= Object.Rect;

    /// <summary>
    /// Turns true at the first success and stays so; from then on the original anchors count as
    /// saved.
    /// </summary>
    public bool AlreadyRefreshed { get; private set; }

    public bool RefreshIsContinuous => MatchRefreshFlag(RefreshFlag.Continuous);

    /// <summary>
    /// The flag's bits must all be set, so Once, being zero, matches whatever the mode is.
    /// </summary>
    public bool MatchRefreshFlag(RefreshFlag flag) => ((int)_refreshMode & (int)flag) == (int)flag;

    public bool MatchFitMode(FitMode mode) => (_fitMode & mode) == mode;

    public bool ShouldRefresh(RefreshFlag point) => MatchRefreshFlag(point) && (!AlreadyRefreshed || RefreshIsContinuous);

    public override void OnCreated() => Refresh(RefreshFlag.OnCreated);

    public override void OnFirstFrame()
    {
        Refresh(RefreshFlag.OnFirstFrame);
        if (_refreshMode == RefreshMode.AfterFirstFrame) StartRoutine(RefreshLater());
    }

    private IEnumerator RefreshLater()
    {
        yield return EndOfFrame.Wait;
        Refresh(RefreshFlag.AfterFirstFrame);
    }

    public override void OnFrame() => Refresh(RefreshFlag.OnFrame);

    /// <summary>For each moment of the component's life; only those that the mode names do something.</summary>
    public void Refresh(RefreshFlag point)
    {
        if (ShouldRefresh(point)) AlreadyRefreshed |= RefreshSafeArea();
    }

    private bool RefreshSafeArea()
    {
        if (Panel is not { } panel) return false;
        var area = SafeAreaBinding.OfCanvas;
        // Counts as success without touching the anchors, which leaves a continuous refresh with
        // only a comparison while nothing changes.
        if (area == _lastSafeArea && _fitMode == _lastFitMode) return true;
        if (LumoDebugSettingsData.Instance.IsDebugLogEnabled)
            Log.Debug($"ScreenSafeAreaFitter->RefreshSafeArea: obj: [{Name}] {_lastSafeArea} -> {area}");
        // Only before the first fit: afterwards the anchors hold fitted values, and a side dropped
        // from _fitMode could not return to its own.
        if (!AlreadyRefreshed) (_originalAnchorMin, _originalAnchorMax) = (panel.AnchorMin, panel.AnchorMax);
        panel.AnchorMin = new Vector2(
            MatchFitMode(FitMode.Left) ? area.Min.X : _originalAnchorMin.X, MatchFitMode(FitMode.Bottom) ? area.Min.Y : _originalAnchorMin.Y);
        panel.AnchorMax = new Vector2(
            MatchFitMode(FitMode.Right) ? area.Max.X : _originalAnchorMax.X, MatchFitMode(FitMode.Top) ? area.Max.Y : _originalAnchorMax.Y);
        (_lastSafeArea, _lastFitMode) = (area, _fitMode);
        return true;
    }
}
