using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Pale lilac below the eyes looks tired on light skin, but glows on deep skin: there it becomes a plum shade of that skin.</summary>
internal static class TiredEyes
{
    /// <summary>Greens of skins: from the first one down the picture changes, below the second one it is all shade.</summary>
    private const float Light = 0.82f, Deep = 0.55f;

    /// <summary>How much denser the deepest shade is; a thin one can't be seen.</summary>
    private const float Denser = 0.15f;

    /// <summary>From edge to edge, in pixels of the face's picture.</summary>
    private const int RollerSize = 100;

    /// <summary>Of a mark around the shade: as wide, and so low that it leaves closed lids free.</summary>
    public static readonly Vector2 Shape = new(1.02f, 0.54f);

    private static readonly Color Plum = new(0.78f, 0.62f, 1);

    /// <returns>The picture itself for light skin.</returns>
    public static Texture Shade(Texture picture, Color skin)
    {
        var depth = Math.Clamp((Light - skin.G) / (Light - Deep), 0, 1);
        if (depth == 0) return picture;
        var shaded = picture.Copy();
        var pixels = shaded.Pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            pixels[i] = Mix(pixels[i], skin.R * Plum.R);
            pixels[i + 1] = Mix(pixels[i + 1], skin.G * Plum.G);
            pixels[i + 2] = Mix(pixels[i + 2], skin.B * Plum.B);
            pixels[i + 3] = (byte)Math.Min(255, pixels[i + 3] * (1 + Denser * depth));
        }
        return shaded;

        byte Mix(byte pale, float shade) => (byte)(pale * float.Lerp(1, shade, depth));
    }

    /// <summary>Takes the shade off without an edge: whatever is left of it fades out.</summary>
    public static LumoMakeupBrush MakeRoller()
    {
        var alphas = new byte[RollerSize * RollerSize];
        for (var i = 0; i < alphas.Length; i++)
        {
            var far = new Vector2(i % RollerSize + 0.5f - RollerSize / 2, i / RollerSize + 0.5f - RollerSize / 2).Length() / (RollerSize / 2);
            alphas[i] = (byte)(255 * Easing.Of(Ease.InOutSine, Math.Max(0, 1 - far)));
        }
        return new LumoMakeupBrush(alphas, RollerSize) { IsSoft = true };
    }
}
