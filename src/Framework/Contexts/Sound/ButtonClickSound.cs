using Engine;

namespace Zelvora.Contexts;

/// <summary>Hears its object's clicks; what sounds then is for its heirs.</summary>
public class ButtonClickBasicSound : Component
{
    [Setting] public AudioClip? sound;

    public override void OnCreated() => Object.OnClick(DoOnClick);

    protected virtual void DoOnClick() { }
}

/// <summary>The same for heirs that want something injected.</summary>
public class ButtonClickSound : GameView
{
    public override void OnCreated()
    {
        base.OnCreated();
        Object.OnClick(DoOnClick);
    }

    protected virtual void DoOnClick() { }
}
