namespace Engine.Desktop;

public sealed record DesktopSettings
{
    public string Title { get; init; } = "";
    public int Width { get; init; } = 1366;
    public int Height { get; init; } = 768;

    /// <summary>Softens the edges of things; costs a little on old graphics processors.</summary>
    public bool IsSmooth { get; init; } = true;

    public bool IsHidden { get; init; }
}
