/*
 * Lets the drag guide play from one point to another and counts its arrivals, to see that it stops
 * and hides after the number asked for.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Tests;

public sealed class GuideTests
{
    [Fact]
    public void A_drag_is_shown_as_often_as_asked_and_then_leaves()
    {
        using var player = PlayedDaysTests.Open();
        var guide = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath)!;
        guide.GuideTimes = 2;
        guide.ShowGuide(Vector3.Zero, Vector3.UnitX);
        var reached = 0;
        // An arrival counts only on the step from away to there, so resting at the goal isn't
        // counted twice.
        var wasThere = false;
        // Eight seconds at most, so a guide that never ends fails the test instead of hanging it.
        for (var i = 0; i < 80 && guide.ShowingGuide; i++)
        {
            player.Seconds(0.1);
            var isThere = guide.Transform.Position.X > 0.99f;
            if (isThere && !wasThere) reached++;
            wasThere = isThere;
        }
        Assert.Equal(2, reached);
        Assert.False(guide.Object.ActiveSelf);
    }
}
