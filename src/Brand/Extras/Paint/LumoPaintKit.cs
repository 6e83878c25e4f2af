using Engine;

namespace Lumora.Content;

/// <summary>Paints straight into a copy of a material's texture. What is painted over is gone; <see cref="LumoMakeupPaintKit"/> keeps it.</summary>
public sealed class LumoPaintKit : PaintKit
{
    /// <summary>Paints on nothing until <see cref="PaintKit.Init"/> and a texture were given.</summary>
    public LumoPaintKit() { }

    /// <summary>Paints on a copy of the texture that an object's material shows; an empty property means its main one.</summary>
    public LumoPaintKit(SceneObject target, string property = "") => InitFor(target, property);

    /// <inheritdoc cref="LumoPaintKit(SceneObject, string)"/>
    public LumoPaintKit(Material? material, string property)
    {
        if (Init(material, property)) InitTexture();
    }

    /// <summary>Paints on a new texture of one colour.</summary>
    public LumoPaintKit(Material? material, string property, int width, int height, Color color)
    {
        if (Init(material, property)) InitTexture(width, height, color);
    }

    private protected override Span<uint> Canvas => Shown;

    /// <summary>Moves to another material, with a copy of a picture; without one nothing can be painted.</summary>
    public void ResetTexture(Material material, Texture? texture)
    {
        CleanTexture();
        if (texture is null)
        {
            TellNoTexture();
            return;
        }
        TargetMaterial = material;
        Take(texture.Copy());
    }

    public override uint PaintPixel(uint pixel, byte mask, byte brush, uint mix, uint pattern) =>
        IsSoft ? new SoftPaint().Of(pixel, mask, brush, mix, pattern) : new LaidPaint(IsPatternPerStamp).Of(pixel, mask, brush, mix, pattern);

    private protected override void PressPaint(in PaintStamp stamp)
    {
        if (IsSoft) stamp.Press(Canvas, new Lasting<SoftPaint>(new SoftPaint()));
        else stamp.Press(Canvas, new Lasting<LaidPaint>(new LaidPaint(IsPatternPerStamp)));
    }

    private protected override void PressOwn(in PaintStamp stamp, OwnChange change) => stamp.Press(Canvas, new Lasting<OwnChange>(change));

    /// <summary>Gives a pixel a colour; its alpha only grows.</summary>
    /// <param name="index">Row by row from the lower left.</param>
    /// <param name="color">Red in the lowest byte.</param>
    public void UpdateTargetPixel(int index, uint color)
    {
        if (Texture is null) return;
        ref var pixel = ref Shown[index];
        pixel = color & 0xFFFFFF | Math.Max(color >> 24, pixel >> 24) << 24;
        Show(new PixelRect(index % Texture.Width, index / Texture.Width, 1, 1));
    }

    private protected override void Show(PixelRect area) => Mark(area);
}
