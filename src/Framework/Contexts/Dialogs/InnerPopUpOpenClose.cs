using Engine;

namespace Zelvora.Contexts;

/// <summary>True while a panel wants the rest of the scene's interface hidden.</summary>
public sealed class InnerPopUpHideHudElementsSignal : Signal<bool>;

/// <summary>A panel inside a scene that its animator opens and closes.</summary>
public sealed class InnerPopUpOpenClose : GameView
{
    private Animator? _animator;
    private bool _hidesHud;

    /// <summary>Shown while the panel is open.</summary>
    [Setting] public SceneObject? maskSceneObject;

    [Setting] public bool hideHudElements;

    [Inject] public InnerPopUpHideHudElementsSignal hideHudElementsSignal = null!;

    public override void OnCreated()
    {
        base.OnCreated();
        _animator = Get<Animator>();
    }

    /// <summary>Who is destroyed while it is open closes no more.</summary>
    public override void OnDestroyed()
    {
        if (_hidesHud) hideHudElementsSignal.Dispatch(false);
        base.OnDestroyed();
    }

    public void OpenPanel() => Show("openPanel", true);

    public void ClosePanel() => Show("closePanel", false);

    private void Show(string state, bool isOpen)
    {
        _animator?.Play(state);
        maskSceneObject?.SetActive(isOpen);
        if (!hideHudElements || !IsJoined) return;
        _hidesHud = isOpen;
        hideHudElementsSignal.Dispatch(isOpen);
    }
}
