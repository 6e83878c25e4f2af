namespace Engine;

/// <summary>
/// Has a camera draw into a spare texture first, and brings that to its target: through the camera's own material, or only smaller,
/// which softens the edges.
/// </summary>
internal static class CameraFinish
{
    private static readonly Material Plain = new("Picture");
    private const int IdleFrames = 120;

    private static Texture? _spare;
    private static long _usedIn;

    public static bool IsNeeded(Camera camera) => camera.Finish is not null || camera.Target is { IsSmooth: true };

    public static DrawPass Begin(in DrawPass pass)
    {
        _usedIn = Time.FrameCount;
        var times = pass.Target is { IsSmooth: true } ? 2 : 1;
        var (width, height) = (pass.Viewport.Width * times, pass.Viewport.Height * times);
        if (_spare is null || _spare.Width != width || _spare.Height != height)
        {
            _spare?.Release();
            _spare = new Texture(width, height) { IsTarget = true };
        }
        return pass with
        {
            Target = _spare,
            Viewport = new PixelRect(0, 0, width, height),
            Clear = ClearMode.Color,
            Background = pass.Clear == ClearMode.Color ? pass.Background : Color.Clear,
        };
    }

    /// <summary>After each frame: a photograph that was taken long ago keeps no texture waiting for the next.</summary>
    public static void ReleaseIdle()
    {
        if (_spare is null || Time.FrameCount - _usedIn is >= 0 and < IdleFrames) return;
        _spare.Release();
        Plain.SetTexture(Material.MainTexture, null);
        _spare = null;
    }

    public static void End(Camera camera, in DrawPass pass)
    {
        var clear = camera.Clear == ClearMode.Color ? ClearMode.Color : ClearMode.Nothing;
        Host.Platform.Graphics.BeginPass(pass with { Target = camera.Target, Viewport = camera.PixelArea, Clear = clear, Background = Color.Clear });
        var material = camera.Finish ?? Plain;
        material.SetTexture(Material.MainTexture, _spare);
        Host.Platform.Graphics.DrawPicture(material);
    }
}
