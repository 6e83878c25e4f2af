using Engine;

namespace Zelvora.Contexts;

/// <summary>The canvas that all modals open on, with the one mask below them.</summary>
public sealed class ModalsCanvas : Component, IModalsCanvas
{
    /// <summary>Full screen, before all modals. An event trigger hears the taps on it, a canvas group lets it come softly.</summary>
    [Setting] public SceneObject? mask;

    public event Action? MaskClickEvent;

    public override void OnCreated() => mask?.Get<EventTrigger>()?.AddTriggertListener(PointerEventKind.Click, _ => MaskClickEvent?.Invoke());

    public void ShowMask()
    {
        mask?.SetActive(true);
        if (mask?.Get<CanvasGroup>() is not { } look) return;
        look.Alpha = 0;
        Tweens.Fade(look, 1, 0.2).IgnoringTimeScale();
    }

    public void HideMask() => mask?.SetActive(false);
}
