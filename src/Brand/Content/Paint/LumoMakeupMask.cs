using Engine;

namespace Lumora.Content;

/// <summary>Where paint sticks: the alphas of a picture. Without one everywhere.</summary>
public class LumoMakeupMask
{
    private readonly byte[] _alphas;

    public LumoMakeupMask(Texture? texture)
    {
        (MaskWidth, MaskHeight, _alphas) = texture is null ? (1, 1, [255]) : (texture.Width, texture.Height, new byte[texture.Width * texture.Height]);
        for (var i = 0; texture is not null && i < _alphas.Length; i++) _alphas[i] = texture.Pixels[i * 4 + 3];
    }

    public int MaskWidth { get; }

    public int MaskHeight { get; }

    internal ReadOnlySpan<byte> Alphas => _alphas;
}
