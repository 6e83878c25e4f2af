/*
 * Checks dragging on a canvas laid over the cover page. In the first test a drag guide and the
 * simulated Child move list items onto a slot and a brush from spot to spot, both led by the goal
 * of the thing itself. The second drags a button by hand and listens for the sound of its flight
 * home. The nested Brush is a tool whose goal changes as it is moved.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Tests;

public sealed class DragGoalTests
{
    /// <summary>Things in a list go onto a slot, a tool goes from spot to spot: both the hand and the child only ask them where.</summary>
    [Fact]
    public void A_child_brings_things_where_they_want_to_go()
    {
        using var player = PlayedDaysTests.Open();
        // Over the cover page, which nothing gets through to.
        var canvas = Ui.Canvas(new SceneObject("Room"), order: 5);
        Ui.Card(canvas, "panel-cream", 0, 0, 1700, 800);
        var slot = Ui.Picture(canvas, "card-white", -400, 100, 200, 200).Object.Add<DropPlace>();
        var list = Ui.Shelf(canvas, 400, 0, 300, 400, new Vector2(120), columns: 2);
        for (var i = 0; i < 3; i++)
        {
            var thing = Ui.Button<LumoScrollDragButton>(list.Content, $"{i}", "card-white", 0, 0, 120, 120);
            (thing.m_DefaultDragType, thing.m_Goal) = (DragMoveType.Horizontal, slot);
        }
        // A set, so a thing that is dropped on the slot twice still counts once.
        var brought = new HashSet<string>();
        slot.Dropped += thing => brought.Add(thing.ButtonKey!);
        var brush = Ui.Button<Brush>(canvas, "brush", "card-white", 0, -250, 120, 120);
        var guide = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath, canvas)!;
        player.Frames(3);
        guide.ShowGuide(list.Content.GetInChildren<LumoScrollDragButton>()!);
        var child = new Child(player, 3);
        child.Follow();
        // The guide was shown for the first thing in the list, so following it must bring "0" and
        // nothing else.
        Assert.Equal(["0"], brought);
        guide.ShowGuide(brush);
        // Touches until the three things have been brought and the brush has no goal left, but at
        // most 40 times, so a child that gets stuck fails the test instead of hanging it.
        for (var i = 0; i < 40 && (brought.Count < 3 || brush.Goal is not null); i++) child.Touch();
        Assert.Equal((3, null), (brought.Count, brush.Goal));
    }

    /// <summary>Also for who doesn't look: but not for a finger that only trembled.</summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(25, false)]
    public void A_thing_that_flies_home_is_heard(float way, bool isHeard)
    {
        using var player = PlayedDaysTests.Open();
        var canvas = Ui.Canvas(new SceneObject("Room"), order: 5);
        var thing = Ui.Button<LumoUIDragButton>(canvas, "thing", "card-white", 0, 0, 120, 120);
        player.Frames(3);
        player.Drag(thing.Grip, thing.Grip + new Vector2(way, 0), 10);
        // Nothing advances the player after the drag, so the sound must already be playing when
        // the drag returns. A way of 200 must start it; one of 25 must not.
        Assert.Equal(isHeard, SceneObject.FindAll<AudioSource>().Any(static s => s.IsPlaying && s.ClipName.StartsWith("fly_home", StringComparison.Ordinal)));
    }

    private sealed class Brush : LumoUIDragButton
    {
        private readonly Queue<Vector2> _spots = new([new(300, 300), new(500, 420), new(420, 250)]);

        /// <summary>
        /// Peeks without removing, so the goal stays the same until the brush gets there. Null,
        /// once the queue is empty, means that there is nowhere left to go.
        /// </summary>
        public override Vector2? Goal => _spots.TryPeek(out var spot) ? spot : null;

        protected override void OnQVDragMove(PointerEvent e)
        {
            base.OnQVDragMove(e);
            // One move event takes off at most one spot, when the finger is less than 10 away from
            // it. The next event is then measured against the following spot.
            if (Goal is { } goal && Vector2.Distance(goal, e.Position) < 10) _spots.Dequeue();
        }
    }
}
