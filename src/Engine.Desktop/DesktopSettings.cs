using System.Numerics;

namespace Engine.Desktop;

public sealed record DesktopSettings
{
    public string Title { get; init; } = "";
    public int Width { get; init; } = 1366;
    public int Height { get; init; } = 768;

    /// <summary>Softens the edges of things; costs a little on old graphics processors, and three times the work where there is none.</summary>
    public bool IsSmooth { get; init; } = !ProcessorDrawing.IsExpected;

    /// <summary>Fills the screen when the window with its frame would not fit on it, as on small laptops.</summary>
    public bool FitsScreen { get; init; }

    /// <summary>Windows hide nothing; this is for trying out how a screen with a notch looks. See <see cref="IPlatform.HiddenEdges"/>.</summary>
    public Vector4 HiddenEdges { get; init; }

    /// <summary>What a window of the system's own says when there is no OpenGL 3.3. Without it only the console is told.</summary>
    public Func<string>? NoPictureText { get; init; }

    /// <summary>A PNG file for the task bar.</summary>
    public string Icon { get; init; } = "";
}
