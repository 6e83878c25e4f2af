using Engine;

namespace Lumora.Content;

/// <summary>Where paint sticks: the alphas of a picture. Without one everywhere.</summary>
public class LumoMakeupMask
{
    public LumoMakeupMask(Texture? texture) => Mask = texture;

    /// <param name="alphas">Kept, not copied.</param>
    /// <param name="width">Of a row.</param>
    public LumoMakeupMask(byte[] alphas, int width) => (MaskAlphas, MaskWidth, MaskHeight) = (alphas, width, alphas.Length / width);

    /// <summary>Takes over a picture's alphas.</summary>
    public Texture? Mask
    {
        set
        {
            (MaskWidth, MaskHeight, MaskAlphas) = value is null ? (1, 1, [255]) : (value.Width, value.Height, new byte[value.Width * value.Height]);
            if (value is null) return;
            var pixels = value.PixelsToUpload;
            for (var i = 0; i < MaskAlphas.Length; i++) MaskAlphas[i] = pixels[i * 4 + 3];
        }
    }

    public int MaskWidth { get; private set; }

    public int MaskHeight { get; private set; }

    public byte[] MaskAlphas { get; private set; } = [];
}
