/*
 * Checks who gets the back key when several objects listen for it. Each test runs in a started
 * game with one scene; Open makes an object with a Drawer, which counts how often it is closed,
 * and the helper that listens on its behalf. Player then passes frames and presses the key.
 */
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class BackKeyTests() : StartedGame<OneScene>(OneScene.Register)
{
    private sealed class Drawer : Component, IBackButtonOwner
    {
        public int Closed { get; private set; }

        public bool Fails { get; set; }

        /// <summary>
        /// Throws on demand, so that a test can have an owner that fails while it is being asked.
        /// </summary>
        public bool IsShowed { get => Fails ? throw new InvalidOperationException("is meant to fail") : field; set; } = true;

        public bool IsBackButtonHeld { get; set; } = true;

        public void TriggerCloseButton() => Closed++;
    }

    private static (Drawer Drawer, BackButtonListenHelper Helper) Open(BackButtonListenHelper.ListenStartPoint start)
    {
        var o = new SceneObject("Drawer");
        // The start point is set in the callback of Add, in time for OnRegister, which has to
        // listen before any frame has passed.
        return (o.Add<Drawer>(), o.Add<BackButtonListenHelper>(h => h._listenStartPoint = start));
    }

    [Theory]
    [InlineData(BackButtonListenHelper.ListenStartPoint.OnRegister, 0)]
    [InlineData(BackButtonListenHelper.ListenStartPoint.OnStart, 1)]
    [InlineData(BackButtonListenHelper.ListenStartPoint.AfterStart, 1)]
    public void It_begins_to_listen_at_its_moment_and_ends_with_its_object(BackButtonListenHelper.ListenStartPoint start, int frames)
    {
        var (drawer, helper) = Open(start);
        for (var passed = 0; passed < frames; passed++)
        {
            Assert.False(helper._isListening);
            Player.Frames(1);
        }
        Assert.True(helper._isListening);
        Player.Back();
        SceneObject.Destroy(drawer.Object);
        Player.Frames(1);
        Assert.Equal((1, false), (drawer.Closed, helper._isListening));
    }

    [Fact]
    public void The_last_to_listen_is_asked_first_and_may_keep_the_key_without_closing()
    {
        var (late, _) = Open(BackButtonListenHelper.ListenStartPoint.AfterStart);
        // Made second but listening at once, while the first begins a frame later. The order of
        // listening counts, not that of making, so late is asked first.
        var (early, _) = Open(BackButtonListenHelper.ListenStartPoint.OnRegister);
        Player.Frames(3);
        // Not shown but still holding the key: it closes nothing, and early doesn't get the key
        // either.
        late.IsShowed = false;
        Player.Back();
        Assert.Equal((0, 0), (late.Closed, early.Closed));
        late.IsBackButtonHeld = false;
        Player.Back();
        Assert.Equal((0, 1), (late.Closed, early.Closed));
        (late.IsBackButtonHeld, late.Fails) = (true, true);
        // An owner that throws must not keep the key from the next one.
        Player.Back();
        Assert.Equal(2, early.Closed);
    }
}
