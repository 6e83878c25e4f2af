namespace Engine;

/// <summary>Has a camera draw into a spare texture first, and that through a material.</summary>
internal static class CameraFinish
{
    private static Texture? _spare;

    public static DrawPass Begin(in DrawPass pass)
    {
        var area = pass.Viewport;
        if (_spare is null || _spare.Width != area.Width || _spare.Height != area.Height)
        {
            _spare?.Release();
            _spare = new Texture(area.Width, area.Height) { IsTarget = true };
        }
        return pass with { Target = _spare, Viewport = new PixelRect(0, 0, area.Width, area.Height) };
    }

    public static void End(Camera camera, Material finish, in DrawPass pass)
    {
        Host.Platform.Graphics.BeginPass(pass with { Target = camera.Target, Viewport = camera.PixelArea, Clear = ClearMode.Nothing });
        finish.SetTexture(Material.MainTexture, _spare);
        Host.Platform.Graphics.DrawPicture(finish);
    }
}
