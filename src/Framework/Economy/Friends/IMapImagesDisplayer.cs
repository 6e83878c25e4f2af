using Engine;

namespace Zelvora.Platform;

/// <summary>A map of levels that can show a player's picture at one of them.</summary>
public interface IMapImagesDisplayer
{
    void DisplayImageForLevel(int level, Texture image);
}
