using Engine;

namespace Lumora.App;

/// <summary>What an element of the interface shows for a key: a text, the sprite whose path the text is, or both.</summary>
internal static class LocalizedElement
{
    /// <param name="key">When empty, the text that the element shows becomes it.</param>
    public static string Find(SceneObject element, ref string key)
    {
        if (key.Length == 0 && element.Get<Text>() is { } text) key = text.Content;
        return key.Length == 0 ? "" : LumoLocalization.Get(key);
    }

    /// <summary>An empty value changes nothing.</summary>
    public static void Show(SceneObject element, string value, bool resetImageSize)
    {
        if (value.Length == 0) return;
        if (element.Get<Text>() is { } text) text.Content = value;
        if (element.Get<Image>() is not { } image || Engine.Resources.TryLoad<Sprite>(value) is not { } sprite) return;
        image.Sprite = sprite;
        if (resetImageSize) image.SetNativeSize();
    }
}
