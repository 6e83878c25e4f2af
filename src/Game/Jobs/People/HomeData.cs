using System.Collections;
using Engine;

namespace Game.Jobs;

/// <summary>The tables from which a person's appearance is picked. Three light skins stand three times each, so that they come up more often.</summary>
public sealed class HomeData
{
    private readonly Color[] _BoySkinColor = SkinTable((160, 154, 154), (154, 139, 137), (161, 157, 149), (148, 140, 126), (113, 98, 89));
    private readonly Color[] _GirlSkinColor = SkinTable((147, 130, 130), (141, 115, 113), (148, 133, 125), (135, 116, 102), (100, 74, 65));
    private readonly int[] _headSize = Positions(10), _EyeSize = Positions(10), _FaceSize = Positions(6), _NoseSize = Positions(6), _MouthSize = Positions(6);

    /// <summary>None for what is no category.</summary>
    public IList? GetData(HomeCategory pCategory) => pCategory switch
    {
        HomeCategory.Head => _headSize,
        HomeCategory.SkinColor => _GirlSkinColor,
        HomeCategory.EyeSize => _EyeSize,
        HomeCategory.FaceSize => _FaceSize,
        HomeCategory.NoseSize => _NoseSize,
        HomeCategory.MouthSize => _MouthSize,
        HomeCategory.SkinColor_Boy => _BoySkinColor,
        _ => null,
    };

    private static int[] Positions(int count) => [.. Enumerable.Range(0, count)];

    private static Color[] SkinTable(params (int R, int G, int B)[] tones)
    {
        var colors = tones.Select(static t => new Color(t.R / 255f, t.G / 255f, t.B / 255f)).ToArray();
        return [.. colors[..3].SelectMany(static c => Enumerable.Repeat(c, 3)), .. colors[3..]];
    }
}
