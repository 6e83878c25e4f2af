using System.Globalization;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Stands behind the last day: there is more to come.</summary>
public sealed class ScheduleEndTip : Component
{
    /// <summary>As it is drawn.</summary>
    private const float Width = 300;

    /// <summary>Shares of it inside the calendar: with less it isn't there yet, with more it is all there. The tips of petals alone would be blobs.</summary>
    private const float Comes = 0.1f, IsThere = 0.25f;

    [Setting] public Text dayText = null!;
    [Setting] public Text tipText = null!;

    /// <summary>With all that lies on it, except the words.</summary>
    [Setting] public SceneObject flower = null!;

    /// <summary>They look out of a gift.</summary>
    [Setting] public SceneObject news = null!;

    private SceneObject _window = null!;
    private CanvasGroup _look = null!;

    public override void OnFirstFrame() => (_window, _look) = (GetInParents<ScrollView>()!.Object, Object.GetOrAdd<CanvasGroup>());

    public override void OnFrame()
    {
        var width = Object.Rect!.Size.X;
        var inside = _window.Rect!.Size.X / 2 - _window.Transform.ToLocal(Transform.Position).X + width / 2;
        _look.Alpha = Math.Clamp((inside / width - Comes) / (IsThere - Comes), 0, 1);
    }

    public static ScheduleEndTip Create(int day, SceneObject parent)
    {
        var tip = LumoLoad.Instantiate<ScheduleEndTip>("scheduleendTip", parent, TransStayOption.Local)!;
        tip.dayText.Content = string.Format(CultureInfo.InvariantCulture, LumoLocalization.Get("txt_day"), day);
        tip.tipText.Content = LumoLocalization.Get(day > 10 ? "Even More" : "More...");
        foreach (var banner in BannerConfig.GetBannerDatas(day)) Ui.Picture(tip.news, BannerConfig.GetIconName(banner.IconNameindex), 0, 0, 92, 92);
        return tip;
    }

    /// <summary>It fills the room that it gets.</summary>
    public void SetWidth(float width)
    {
        Object.Rect!.Size = Object.Rect.Size with { X = width };
        var growth = width / Width;
        flower.Transform.LocalScale = new Vector3(growth);
        // Letters that are only scaled lose their sharpness.
        foreach (var text in (ReadOnlySpan<Text>)[dayText, tipText])
        {
            (text.Size, text.SmallestSize) = (text.Size * growth, text.SmallestSize * growth);
            (text.Rect.Size, text.Rect.AnchoredPosition) = (text.Rect.Size * growth, text.Rect.AnchoredPosition * growth);
        }
    }
}
