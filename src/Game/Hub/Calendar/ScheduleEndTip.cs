using System.Globalization;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Stands behind the last day: there is more to come. It is never cut off: what is seen of its place is as much as it has.</summary>
public sealed class ScheduleEndTip : Component
{
    /// <summary>As it is drawn.</summary>
    private const float Width = 300;

    /// <summary>Free room between it and the window's edge, where days fade.</summary>
    private const float Margin = 24;

    /// <summary>Smaller than this share of its size, it has no words.</summary>
    private const float SaysSomething = 0.6f;

    /// <summary>Shares of it inside the calendar: with less it isn't there yet, with more it is all there. Tinier ones would be blobs.</summary>
    private const float Comes = 0.2f, IsThere = 0.3f;

    [Setting] public Text dayText = null!;
    [Setting] public Text tipText = null!;

    /// <summary>With all that lies on it, except the words.</summary>
    [Setting] public SceneObject flower = null!;

    /// <summary>Above the words, or in the middle when there are none.</summary>
    [Setting] public SceneObject gift = null!;

    /// <summary>They look out of the gift. In a narrow place, which is high all the same, they stand above the flower.</summary>
    [Setting] public SceneObject news = null!;

    private SceneObject _window = null!;
    private CanvasGroup _look = null!;
    private (Text Text, float Size, float Smallest, Vector2 Box, Vector2 Place)[] _words = [];
    private float _seen = -1;

    public override void OnFirstFrame()
    {
        (_window, _look) = (GetInParents<ScrollView>()!.Object, Object.GetOrAdd<CanvasGroup>());
        _words = [AsDrawn(dayText), AsDrawn(tipText)];
    }

    private static (Text, float, float, Vector2, Vector2) AsDrawn(Text text) =>
        (text, text.Size, text.SmallestSize, text.Rect.Size, text.Rect.AnchoredPosition);

    public override void OnFrame()
    {
        var width = Object.Rect!.Size.X;
        var left = _window.Transform.ToLocal(Transform.Position).X - width / 2;
        var seen = Math.Clamp(_window.Rect!.Size.X / 2 - Margin - left, 0, width);
        if (seen == _seen) return;
        _seen = seen;
        _look.Alpha = Math.Clamp((seen / width - Comes) / (IsThere - Comes), 0, 1);
        if (_look.Alpha > 0) FitInto(seen, (seen - width) / 2);
    }

    public static ScheduleEndTip Create(int day, SceneObject parent)
    {
        var tip = LumoLoad.Instantiate<ScheduleEndTip>("scheduleendTip", parent, TransStayOption.Local)!;
        tip.dayText.Content = string.Format(CultureInfo.InvariantCulture, LumoLocalization.Get("txt_day"), day);
        tip.tipText.Content = LumoLocalization.Get(day > 10 ? "Even More" : "More...");
        foreach (var banner in BannerConfig.GetBannerDatas(day)) Ui.Picture(tip.news, BannerConfig.GetIconName(banner.IconNameindex), 0, 0, 92, 92);
        return tip;
    }

    /// <summary>Of its place.</summary>
    public void SetWidth(float width) => Object.Rect!.Size = Object.Rect.Size with { X = width };

    private void FitInto(float width, float middle)
    {
        var growth = width / Width;
        flower.Transform.LocalScale = new Vector3(growth);
        flower.Rect!.AnchoredPosition = new Vector2(middle, 0);
        var isNarrow = growth <= SaysSomething;
        gift.Rect!.AnchoredPosition = new Vector2(0, isNarrow ? -70 : 0);
        news.Rect!.AnchoredPosition = new Vector2(0, isNarrow ? 340 : 132);
        news.Transform.LocalScale = new Vector3(isNarrow ? 1.6f : 1);
        // Letters that are only scaled lose their sharpness.
        foreach (var (text, size, smallest, box, place) in _words)
        {
            text.Object.SetActive(!isNarrow);
            (text.Size, text.SmallestSize) = (size * growth, smallest * growth);
            (text.Rect.Size, text.Rect.AnchoredPosition) = (box * growth, place * growth + new Vector2(middle, 0));
        }
    }
}
