using Engine;

namespace Game.Wedding;

/// <summary>The photographs that the card's editor offers.</summary>
public sealed class CardEditTextureData
{
    public List<CardEditTexture> list = [];

    public void AddTexture(Texture texture) => list.Add(new CardEditTexture(texture));

    /// <summary>Frees those that nobody has marked as used.</summary>
    public void ClearNoUsed()
    {
        foreach (var photograph in list.Where(static p => !p.used)) photograph.texture.Release();
        list.RemoveAll(static p => !p.used);
    }
}
