using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Keeps a text, or a picture with writing in it, in the player's language. Without a key of its own the text that it finds is
/// the key. For texts that stay: what code writes into the same text is lost with the next change of the language.
/// </summary>
public sealed class LumoLocalizeView : GameView
{
    [Setting] public string key = "";

    /// <summary>A picture takes the size of its sprite.</summary>
    [Setting] public bool resetImageSize = true;

    [Inject] public LumoLanguageUpdateSingal updateSignal { get; set; } = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        OnLocalize();
    }

    protected override void AddListeners() => Listen(updateSignal, OnLocalize);

    private void OnLocalize()
    {
        var text = Object.Get<Text>();
        if (key.Length == 0 && text is not null) key = text.Content;
        if (key.Length == 0) return;
        var value = LumoLocalization.Get(key);
        if (value.Length == 0) return;
        if (text is not null) text.Content = value;
        if (Object.Get<Image>() is not { } image || Engine.Resources.TryLoad<Sprite>(value) is not { } sprite) return;
        image.Sprite = sprite;
        if (resetImageSize) image.SetNativeSize();
    }
}
