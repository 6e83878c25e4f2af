/*
 * Answers a click with a sound and a dispatched request. It opens no modal itself, so the settings
 * appear only if something listens to the signal.
 */
using Engine;

namespace Zelvora.Contexts;

/// <summary>On a button that opens the settings.</summary>
public sealed class OpenSettingsButtonView : MainView
{
    [Inject] public RequestOpenSettingsSignal openSettingsSignal = null!;
    [Inject] public SoundManager soundManager = null!;

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        openSettingsSignal.Dispatch();
    }
}
