using System.Collections;
using System.Numerics;
using Engine;
using static Lumora.App.SafeAreaFitter;

namespace Lumora.App;

/// <summary>Lets a background reach the screen's edges although the panel that it hangs in keeps away from them.</summary>
public sealed class SafeAreaChildAntiFitter : Component
{
    private InterfaceRect? _trans;
    private SafeAreaFitter? _parentFitter;
    private Vector2 _originalAnchorMin, _originalAnchorMax;

    [Setting] public FitMode _antiFitMode { get; set; } = FIT_MODE_ALL;

    public bool MatchAntiFitMode(FitMode mode) => (_antiFitMode & mode) == mode;

    /// <summary>The panel has given up that side, and this one wants it back.</summary>
    public bool ShouldAntiFit(FitMode mode) => MatchAntiFitMode(mode) && _parentFitter is { } parent && parent.MatchFitMode(mode);

    public override void OnFirstFrame()
    {
        (_trans, _parentFitter) = (Object.Rect, GetInParents<SafeAreaFitter>());
        if (_trans is null || _parentFitter is null) return;
        (_originalAnchorMin, _originalAnchorMax) = (_trans.AnchorMin, _trans.AnchorMax);
        StartRoutine(Follow(_parentFitter));
    }

    /// <summary>The panel may fit later than this one begins.</summary>
    private IEnumerator Follow(SafeAreaFitter parent)
    {
        while (!parent.AlreadyRefreshed) yield return EndOfFrame.Wait;
        AntiFit(parent.Panel!);
        while (parent.RefreshIsContinuous)
        {
            yield return EndOfFrame.Wait;
            AntiFit(parent.Panel!);
        }
    }

    private void AntiFit(InterfaceRect panel)
    {
        var (min, max) = (panel.AnchorMin, panel.AnchorMax);
        var (lower, upper) = (-min / (max - min), (Vector2.One - max) / (max - min) + Vector2.One);
        lower = new Vector2(ShouldAntiFit(FitMode.Left) ? lower.X : _originalAnchorMin.X, ShouldAntiFit(FitMode.Bottom) ? lower.Y : _originalAnchorMin.Y);
        upper = new Vector2(ShouldAntiFit(FitMode.Right) ? upper.X : _originalAnchorMax.X, ShouldAntiFit(FitMode.Top) ? upper.Y : _originalAnchorMax.Y);
        if (_trans!.AnchorMin != lower) _trans.AnchorMin = lower;
        if (_trans.AnchorMax != upper) _trans.AnchorMax = upper;
    }
}
