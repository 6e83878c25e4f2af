using Engine;

namespace Game.Shell;

/// <summary>Eleven skins, from light to dark, for everybody.</summary>
public static class SkinTones
{
    private static readonly Color[] Tones =
    [
        Color.Hex("#F7D3B8"), Color.Hex("#F1C4A2"), Color.Hex("#EDB992"), Color.Hex("#E2A67C"), Color.Hex("#D6986D"), Color.Hex("#C98860"),
        Color.Hex("#B57550"), Color.Hex("#9E6243"), Color.Hex("#855036"), Color.Hex("#6C3F2B"), Color.Hex("#543022"),
    ];

    public static Color Get(int index) => Tones[Math.Clamp(index, 0, Tones.Length - 1)];
}
