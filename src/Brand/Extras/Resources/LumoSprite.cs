using Engine;

namespace Lumora.Content;

/// <summary>Shows pictures by path.</summary>
public static class LumoSprite
{
    /// <summary>A path that leads to no picture changes nothing.</summary>
    public static void SetSprite(Image image, string name, bool nativeSize = false)
    {
        if (ResourceManager.Load<Sprite>(name) is not { } sprite)
        {
            Log.Error($"{name} : not sprite");
            return;
        }
        image.Sprite = sprite;
        if (nativeSize) image.SetNativeSize();
    }

    /// <inheritdoc cref="SetSprite"/>
    public static void SetSpriteWithRealPath(Image image, string path, bool nativeSize = false) => SetSprite(image, path, nativeSize);
}
