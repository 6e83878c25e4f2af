/*
 * Checks the camera helpers on a headless host: keeping a camera within limits, finding a point in
 * view, capturing into a texture and finishing with a material. The tests share one orthographic
 * camera, made in the constructor and changed by each test as it needs.
 */
using System.Numerics;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class CameraToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly Camera _camera;

    /// <summary>Sees 10 up and down, and 20 to the sides.</summary>
    public CameraToolTests()
    {
        _host.Platform.ScreenSize = new Vector2(1600, 800);
        // The size is half the height, so 10 up and down; the screen is twice as wide as high,
        // which gives 20 to the sides.
        _camera = new SceneObject("Main").Add<Camera>(static c => (c.IsOrthographic, c.OrthographicSize) = (true, 10));
        _camera.Transform.Position = new Vector3(0, 0, 5);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The view's edges must stay inside, not just its centre: x may go to 50 - 20 = 30 and y to 30
    /// - 10 = 20. An axis that is switched off keeps its value, so x stays 90.
    /// </summary>
    [Theory]
    [InlineData(3, 4, true, true, 3, 4)]
    [InlineData(-90, 90, true, true, -30, 20)]
    [InlineData(90, -90, true, true, 30, -20)]
    [InlineData(90, -90, false, true, 90, -20)]
    public void A_camera_stays_between_the_limits(float x, float y, bool horizontal, bool vertical, float toX, float toY)
    {
        var limits = new Edges(new(-50, 0, 0), new(50, 0, 0), new(0, 30, 0), new(0, -30, 0));
        _camera.Transform.Position = new Vector3(x, y, 5);
        CameraUtils.FixCameraToBoundries(_camera, _camera.Transform, limits, horizontal, vertical);
        Assert.Equal(new Vector3(toX, toY, 5), _camera.Transform.Position);
    }

    [Fact]
    public void A_lens_sees_more_the_farther_it_is()
    {
        (_camera.IsOrthographic, _camera.FieldOfView) = (false, 90);
        // At 90 degrees half the height seen equals the distance: 5 - 0 = 5 from z = 5, and 10 - 2
        // = 8 when the distance is given as 10.
        Assert.Equal(5, CameraUtils.GetViewportCenterInWorldPoint(_camera, 0).Y, 3);
        Assert.Equal(8, CameraUtils.GetViewportCenterInWorldPoint(_camera, 2, 10).Y, 3);
    }

    [Fact]
    public void A_capture_follows_the_window_and_draws_only_when_asked()
    {
        using var capture = new CaptureCamera();
        var copy = SceneObject.Find("Main_clone")!.Get<Camera>()!;
        // The copy is disabled, so it doesn't draw by itself, and it must not take over as the
        // main camera.
        Assert.Equal((false, 10, _camera), (copy.Enabled, copy.OrthographicSize, Camera.Main));
        _camera.OrthographicSize = 4;
        capture.Capture();
        // The copy had 10 from its making; each capture takes over the current settings of the
        // main camera first.
        Assert.Equal(4, copy.OrthographicSize);
        var before = capture.Texture;
        capture.Capture();
        // The texture is kept while the window keeps its size, and replaced after the resize
        // below.
        Assert.Same(before, copy.Target);
        _host.Platform.ScreenSize = new Vector2(800, 400);
        _host.Frames(1);
        capture.Capture();
        Assert.Equal(new Vector2(800, 400), copy.Target!.Size);
    }

    [Fact]
    public void A_picture_goes_through_the_processors_material_while_it_is_on()
    {
        var processor = _camera.Object.Add<ShaderProcessor>();
        var material = processor.material = new Material("Crossfade");
        Assert.Same(material, _camera.Finish);
        processor.Enabled = false;
        Assert.Null(_camera.Finish);
        processor.Enabled = true;
        Assert.Same(material, _camera.Finish);
    }
}
