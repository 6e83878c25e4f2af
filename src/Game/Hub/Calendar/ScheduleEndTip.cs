using System.Globalization;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>Stands behind the last day: there is more to come.</summary>
public sealed class ScheduleEndTip : Component
{
    [Setting] public Text dayText = null!;
    [Setting] public Text tipText = null!;

    public static ScheduleEndTip Create(int day, SceneObject parent)
    {
        var tip = LumoLoad.Instantiate<ScheduleEndTip>("scheduleendTip", parent, TransStayOption.Local)!;
        tip.dayText.Content = string.Format(CultureInfo.InvariantCulture, LumoLocalization.Get("txt_day"), day);
        tip.tipText.Content = LumoLocalization.Get(day > 10 ? "Even More" : "More...");
        return tip;
    }
}
