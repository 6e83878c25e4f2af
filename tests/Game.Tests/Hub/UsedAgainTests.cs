using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A pop-up that a scene keeps is opened again after it has closed.</summary>
public sealed class UsedAgainTests
{
    [Theory]
    [InlineData("LevelUpEffect")]
    [InlineData("RankPopup")]
    [InlineData("GameMedals")]
    public void It_looks_as_it_did_at_first(string path)
    {
        using var player = PlayedDaysTests.Open();
        ZVPSocial.ReportProgress(GameCenterData.Medals.First()[0], 100);
        var popup = SceneObject.Instantiate(Resources.Load<SceneObject>(path)!, LumoMainController.Canvas_UI);
        popup.SetActive(false);
        Assert.Equal(Look(), Look());

        int Look()
        {
            LumoMainController.Instance.popManager.Add(new AppModalHandle(popup), isOverriding: true, isStacking: false);
            player.Seconds(1.5);
            var seen = popup.GetAllInChildren<Image>().Count(static i => i.Color.A > 0 && i.Transform.WorldScale.X > 0.001f && i.GetInParents<ConfettiBurst>() is null);
            player.Seconds(3);
            if (LumoMainController.isPopupShowing) player.Back();
            Assert.True(player.Until(static () => !LumoMainController.isPopupShowing, 3));
            return seen;
        }
    }
}
