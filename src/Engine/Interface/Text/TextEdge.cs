using System.Numerics;

namespace Engine;

/// <summary>Something drawn behind the letters, around or below them.</summary>
/// <param name="Width">How much wider than the letter, in layout units.</param>
/// <param name="Offset">How far it is moved.</param>
/// <param name="Softness">Over how many units it fades.</param>
public readonly record struct TextEdge(Color Color, float Width = 0, Vector2 Offset = default, float Softness = 0)
{
    public static readonly TextEdge None = new(Color.Clear);

    public bool IsVisible => Color.A > 0;
}
