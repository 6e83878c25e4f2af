using Engine;

namespace Game.Wedding;

/// <summary>A photograph that the card's editor offers.</summary>
public sealed class CardEditTexture(Texture texture)
{
    public Texture texture = texture;
    public bool used;
}
