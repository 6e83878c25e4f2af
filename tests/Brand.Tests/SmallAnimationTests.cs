using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class SmallAnimationTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private void Seconds(double seconds) => _host.Frames((int)Math.Round(seconds * 60));

    [Fact]
    public void Sprites_play_their_rounds_and_only_one_the_next_time()
    {
        var ended = 0;
        var o = new SceneObject("Hand");
        o.Add<Image>();
        var hand = o.Add<SpriteAnimation>(static a => (a.m_Sprites, a.loop, a.playCount, a.StartFarme) = ([new Sprite(new Texture(1, 1), default), new Sprite(new Texture(1, 1), default)], false, 1, 1));
        hand.Ended += () => ended++;
        Seconds(0.25);
        Assert.Equal(0, ended);
        Seconds(0.15);
        Assert.Equal(1, ended);
        hand.Play();
        Seconds(0.15);
        Assert.Equal(2, ended);
    }

    [Fact]
    public void A_blinking_object_can_be_held()
    {
        var lamp = new SceneObject("Lamp");
        var blink = new SceneObject("Blink").Add<UIAutoActive>(b => (b.targetAnimObj, b.delayTime) = (lamp, 2));
        Seconds(1.9);
        Assert.True(lamp.ActiveSelf);
        Seconds(0.3);
        Assert.False(lamp.ActiveSelf);
        blink.ShowEffect(true);
        Seconds(3);
        Assert.True(lamp.ActiveSelf);
    }

    [Fact]
    public void Bubbles_show_again_after_they_were_hidden()
    {
        var items = Enumerable.Range(0, 3).Select(static i => new SceneObject($"{i}")).ToArray();
        var bubbles = new SceneObject("Thought").Add<BubblePopup>(b => b._buttonItem = items);
        for (var i = 0; i < 2; i++)
        {
            bubbles.Show();
            Seconds(1);
            Assert.All(items, static item => Assert.Equal((true, Vector3.One), (item.ActiveSelf, item.Transform.LocalScale)));
            bubbles.Hide();
            Assert.False(items[2].ActiveSelf);
        }
    }
}
