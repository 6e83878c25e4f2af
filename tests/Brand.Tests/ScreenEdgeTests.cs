using System.Numerics;
using Engine;
using Lumora.App;
using static Lumora.App.SafeAreaFitter;

namespace Lumora.Tests;

public sealed class ScreenEdgeTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _canvas;

    public ScreenEdgeTests()
    {
        _host.Platform.ScreenSize = new Vector2(1664, 768);
        _host.Platform.HiddenEdges = new Vector4(166.4f, 0, 83.2f, 0);
        _canvas = new SceneObject("Canvas");
        _canvas.Add<Canvas>();
    }

    public void Dispose() => _host.Dispose();

    private SafeAreaFitter AddPanel(RefreshMode mode, FitMode sides = FIT_MODE_ALL)
    {
        var panel = new SceneObject("Panel", _canvas);
        InterfaceRect.For(panel).Fill();
        return panel.Add<SafeAreaFitter>(f => (f._refreshMode, f._fitMode) = (mode, sides));
    }

    private static (float, float) Sides(InterfaceRect rect) => (MathF.Round(rect.AnchorMin.X, 3), MathF.Round(rect.AnchorMax.X, 3));

    [Theory]
    [InlineData(RefreshMode.OnCreated, 0.1f, 0.95f)]
    [InlineData(RefreshMode.OnFirstFrame, 0.1f, 0.95f)]
    [InlineData(RefreshMode.AfterFirstFrame, 0.1f, 0.95f)]
    [InlineData(RefreshMode.OnFrameOnce, 0.1f, 0.95f)]
    [InlineData(RefreshMode.OnFrameContinuously, 0, 1)]
    public void A_panel_keeps_to_the_safe_area_and_its_background_to_the_screen(RefreshMode mode, float left, float right)
    {
        var panel = AddPanel(mode);
        var background = new SceneObject("Background", panel.Object);
        InterfaceRect.For(background).Fill();
        background.Add<SafeAreaChildAntiFitter>();
        _host.Frames(3);
        Assert.Equal((0.1f, 0.95f), Sides(panel.Panel!));
        Assert.Equal(1664, background.Rect!.Size.X, 1);
        _host.Platform.HiddenEdges = Vector4.Zero;
        _host.Frames(3);
        Assert.Equal((left, right), Sides(panel.Panel!));
        Assert.Equal(1664, background.Rect!.Size.X, 1);
    }

    [Fact]
    public void Only_the_sides_that_are_named_move()
    {
        Assert.True(SafeAreaBinding.IsSafeAreaInserts);
        var panel = AddPanel(RefreshMode.OnFirstFrame, FitMode.Right);
        _host.Frames(1);
        Assert.Equal((0, 0.95f), Sides(panel.Panel!));
    }

    [Fact]
    public void In_a_very_wide_window_the_notch_lies_beside_the_interface()
    {
        _host.Platform.ScreenSize = new Vector2(2200, 768);
        var panel = AddPanel(RefreshMode.OnFirstFrame);
        _host.Frames(1);
        Assert.Equal((0, 1), Sides(panel.Panel!));
    }

    [Theory]
    [InlineData(LumoUIAnchor.AnchorPos.TopLeft, 0, 1)]
    [InlineData(LumoUIAnchor.AnchorPos.MiddleRight, 1, 0.5f)]
    [InlineData(LumoUIAnchor.AnchorPos.BottomRight, 1, 0)]
    [InlineData((LumoUIAnchor.AnchorPos)12, 0.5f, 0.5f)]
    public void An_anchor_goes_where_it_is_told(LumoUIAnchor.AnchorPos position, float x, float y)
    {
        var anchor = new SceneObject("Anchor", _canvas).Add<LumoUIAnchor>();
        InterfaceRect.For(anchor.Object);
        _host.Frames(1);
        Assert.Equal("Anchor_Middle", anchor.Name);
        anchor.UIAnchorPos = position;
        _host.Frames(1);
        var rect = anchor.Object.Rect!;
        Assert.Equal((new Vector2(x, y), new Vector2(x, y), Vector2.Zero, $"Anchor_{position}"), (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta, anchor.Name));
    }

    [Theory]
    [InlineData(1664, 768, 0.2f, 0.2f)]
    [InlineData(768, 1366, 0.1f, 0.3f)]
    public void A_message_fits_upright_and_wide_screens(float width, float height, float left, float bottom)
    {
        _host.Platform.ScreenSize = new Vector2(width, height);
        var message = new SceneObject("Message", _canvas).Add<SocialNotConnectedCanvas>(static m => m.mainPanelRectTransform = InterfaceRect.For(new SceneObject("Panel", m.Object)));
        _host.Frames(1);
        var panel = message.mainPanelRectTransform;
        Assert.Equal((new Vector2(left, bottom), new Vector2(1 - left, 1 - bottom), Vector2.Zero), (panel.AnchorMin, panel.AnchorMax, panel.SizeDelta));
        message.OnClickClose();
        _host.Frames(1);
        Assert.True(message.IsDestroyed);
    }
}
