using Engine;

namespace Game.Shell;

/// <summary>
/// Eleven skins each for women and men; the three lighter ones come three times, so that chance prefers them. The table's tones lie
/// close together and are spread around the first one, so that they look like skin under the scenes' warm light.
/// </summary>
public static class SkinTones
{
    private const float Spread = 2f;

    private static readonly (int R, int G, int B)[] Girl =
    [
        (147, 130, 130), (147, 130, 130), (147, 130, 130), (141, 115, 113), (141, 115, 113), (141, 115, 113),
        (148, 133, 125), (148, 133, 125), (148, 133, 125), (135, 116, 102), (100, 74, 65),
    ];

    private static readonly (int R, int G, int B)[] Boy =
    [
        (160, 154, 154), (160, 154, 154), (160, 154, 154), (154, 139, 137), (154, 139, 137), (154, 139, 137),
        (161, 157, 149), (161, 157, 149), (161, 157, 149), (148, 140, 126), (113, 98, 89),
    ];

    public static Color Get(HomeCategory category, int index) => category == HomeCategory.SkinColor_Boy
        ? See(Boy, index, new Color(0.95f, 0.8f, 0.68f))
        : See(Girl, index, new Color(0.97f, 0.83f, 0.72f));

    private static Color See((int R, int G, int B)[] table, int index, Color first)
    {
        var (tone, reference) = (table[Math.Clamp(index, 0, table.Length - 1)], table[0]);
        return new Color(Part(first.R, tone.R, reference.R), Part(first.G, tone.G, reference.G), Part(first.B, tone.B, reference.B));
    }

    private static float Part(float first, int tone, int reference) => first * MathF.Pow((float)tone / reference, Spread);
}
