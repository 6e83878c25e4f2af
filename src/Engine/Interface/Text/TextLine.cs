namespace Engine;

/// <param name="Width">Without the spaces at its end.</param>
internal readonly record struct TextLine(int Start, int End, float Width);
