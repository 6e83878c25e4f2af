using Engine;

namespace Game.Wedding;

public sealed class CardEditTextureData
{
    public List<CardEditTexture> list = [];

    public void AddTexture(Texture texture) => list.Add(new CardEditTexture(texture));
}
