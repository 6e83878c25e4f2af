namespace Engine;

/// <param name="Pixels">The letter height.</param>
/// <param name="Quarter">How many quarters of a pixel the glyph stands right of a whole one: small letters keep their distances so.</param>
/// <param name="Widen">Pixels added all round, for outlines.</param>
/// <param name="Bold">Quarters of a pixel by which strokes are wider.</param>
/// <param name="Soften">Pixels over which the edge fades, for shadows.</param>
internal readonly record struct GlyphKey(Typeface Face, int Glyph, int Pixels, int Quarter, int Widen, int Bold, int Soften);
