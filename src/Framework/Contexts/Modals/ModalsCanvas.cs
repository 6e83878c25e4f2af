using Engine;

namespace Zelvora.Contexts;

/// <summary>The canvas that all modals open on, with the one mask below them.</summary>
public sealed class ModalsCanvas : Component, IModalsCanvas
{
    /// <summary>Full screen, with an event trigger and a canvas group, before all modals.</summary>
    [Setting] public SceneObject mask = null!;

    public event Action? MaskClickEvent;

    public override void OnCreated() => mask.Get<EventTrigger>()!.AddTriggertListener(PointerEventKind.Click, _ => MaskClickEvent?.Invoke());

    public void ShowMask()
    {
        mask.SetActive(true);
        var look = mask.Get<CanvasGroup>()!;
        look.Alpha = 0;
        Tweens.Fade(look, 1, 0.2).IgnoringTimeScale();
    }

    public void HideMask() => mask.SetActive(false);
}
