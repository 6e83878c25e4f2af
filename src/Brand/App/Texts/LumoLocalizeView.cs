using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Keeps a text, or a picture with writing in it, in the player's language. Without a key of its own the text that it finds is
/// the key. For texts that stay: what code writes into the same text is lost with the next change of the language or activation.
/// </summary>
public class LumoLocalizeView : GameView
{
    private bool mStarted;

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

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        mStarted = true;
        // Where there is no context, as in a template that is looked at alone.
        if (!IsJoined) OnLocalize();
    }

    public override void OnActivated()
    {
        if (mStarted) OnLocalize();
    }

    protected virtual void OnLocalize() => SetValue(LocalizedElement.Find(Object, ref key));

    public void SetValue(string value) => LocalizedElement.Show(Object, value, resetImageSize);
}
