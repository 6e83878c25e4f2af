namespace Engine;

/// <summary>A glyph of a laid out text, in layout units; the pen's place counts from the text's upper left corner, Y up.</summary>
internal record struct PlacedGlyph
{
    public Typeface? Face { get; init; }
    public int Glyph { get; init; }
    public float X { get; set; }
    public float Y { get; set; }
    public float Size { get; init; }
    public float Width { get; init; }

    /// <summary>How much closer (below 0) it stands to the glyph before.</summary>
    public float Kern { get; init; }
    public uint? Color { get; init; }
    public bool IsBold { get; init; }

    /// <summary>Small letters with uneven widths are painted at quarters of a pixel.</summary>
    public bool KeepsDistance { get; init; }
}
