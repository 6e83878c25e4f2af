using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The ticket that announces something new on a day.</summary>
public sealed class BannerItem : Component
{
    [Setting] public Image background = null!;
    [Setting] public Image icon = null!;
    [Setting] public Text describe = null!;

    public static void Create(BannerData data, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<BannerItem>("bannerItem", parent, TransStayOption.Local)!;
        item.background.Sprite = Resources.Load<Sprite>(BannerConfig.GetBgPath(data.TipBgIndex));
        item.icon.Sprite = Resources.Load<Sprite>(BannerConfig.GetIconName(data.IconNameindex));
        item.describe.Content = LumoLocalization.Get(BannerConfig.GetDescribe(data.Describeindex));
    }
}
