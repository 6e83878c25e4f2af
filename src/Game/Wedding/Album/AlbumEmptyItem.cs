using Engine;

namespace Game.Wedding;

/// <summary>A place in the album that waits for its card, with something to look forward to.</summary>
public sealed class AlbumEmptyItem : Component
{
    private static readonly Color[] Papers = [Color.Hex("#FFDDE8"), Color.Hex("#D3F1E6"), Color.Hex("#D6E9FB"), Color.Hex("#FFEDC2"), Color.Hex("#E6DBF7")];

    [Setting] public Image? paper;
    [Setting] public Image? dream;

    /// <summary>What a wedding may bring.</summary>
    [Setting] public List<Sprite> dreams = [];

    /// <param name="index">Of the place in the whole album, from 0.</param>
    public void SetIndex(int index)
    {
        paper?.Color = Papers[index % Papers.Length].WithAlpha(0.9f);
        dream?.Sprite = dreams[index % dreams.Count];
    }
}
