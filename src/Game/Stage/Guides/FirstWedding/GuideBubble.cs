using System.Numerics;

namespace Game.Stage;

/// <summary>A text of the string table beside a picture that says the same to whoever can't read.</summary>
/// <param name="Place">From the screen's middle.</param>
/// <param name="Cheek">Of whoever says it, from there, too, on a screen as wide as <see cref="FtueOverlay.Wide"/>: the bubble's tail ends there.</param>
internal sealed record GuideBubble(string Text, string Picture, Vector2 Place, Vector2? Cheek = null);
