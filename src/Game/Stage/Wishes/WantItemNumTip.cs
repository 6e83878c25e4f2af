/*
 * Shows how many wishes are left over as "+count": Create puts the template under a parent and has
 * SetNum fill it.
 */
using System.Globalization;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Stands for the wishes that have no room.</summary>
public sealed class WantItemNumTip : Component
{
    [Setting] public Text number = null!;

    public static void Create(SceneObject parent, int count) =>
        LumoLoad.Instantiate<WantItemNumTip>("taskItemextra", parent, TransStayOption.Local)!.SetNum(count);

    /// <summary>
    /// 3 becomes "+3"; the plus is set in front without a check of the sign.
    /// </summary>
    public void SetNum(int count) => number.Content = "+" + count.ToString(CultureInfo.InvariantCulture);
}
