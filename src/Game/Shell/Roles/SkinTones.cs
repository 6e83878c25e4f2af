using Engine;

namespace Game.Shell;

/// <summary>
/// Eleven skins each for women and men; the three lighter ones come three times, so that chance prefers them. They are the colours
/// that the people's materials turn into light.
/// </summary>
public static class SkinTones
{
    private static readonly Color[] Girl = [.. Three(147, 130, 130), .. Three(141, 115, 113), .. Three(148, 133, 125), Of(135, 116, 102), Of(100, 74, 65)];
    private static readonly Color[] Boy = [.. Three(160, 154, 154), .. Three(154, 139, 137), .. Three(161, 157, 149), Of(148, 140, 126), Of(113, 98, 89)];

    public static Color Get(HomeCategory category, int index)
    {
        var tones = category == HomeCategory.SkinColor_Boy ? Boy : Girl;
        return tones[Math.Clamp(index, 0, tones.Length - 1)];
    }

    private static Color Of(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);

    private static Color[] Three(int r, int g, int b) => [Of(r, g, b), Of(r, g, b), Of(r, g, b)];
}
