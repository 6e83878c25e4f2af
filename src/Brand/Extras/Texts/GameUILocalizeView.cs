using Engine;

namespace Lumora.App;

/// <summary>As <see cref="LumoLocalizeView"/>, but hears of no change: it follows the language whenever it is activated.</summary>
public class GameUILocalizeView : Component
{
    private bool mStarted;

    [Setting] public string key = "";

    /// <inheritdoc cref="LumoLocalizeView.resetImageSize"/>
    [Setting] public bool resetImageSize = true;

    public override void OnFirstFrame()
    {
        mStarted = true;
        OnLocalize();
    }

    public override void OnActivated()
    {
        if (mStarted) OnLocalize();
    }

    protected virtual void OnLocalize() => SetValue(LocalizedElement.Find(Object, ref key));

    public void SetValue(string value) => LocalizedElement.Show(Object, value, resetImageSize);
}
