using System.Numerics;
using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>A thank-you card with places for photographs and a signature.</summary>
public sealed class CardMakerItem : Component
{
    /// <summary>The largest width and the largest height of its places, each by itself.</summary>
    public Vector2 GetMaxSize { get; private set; } = new(4, 3);

    public CardTextureSaveData m_SaveData { get; } = new();

    /// <summary>Writes the photographs that lie in the card's own places.</summary>
    public void SaveTexture() { }
}
