/*
 * Answers a click with the general button sound and then ExampleRequestOpenShopSignal, so the
 * button needn't know how the shop is opened; that is left to whatever is bound to the signal.
 */
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>On a button that opens the sample shop.</summary>
public sealed class ExampleShopButtonView : GameView
{
    [Inject] public SoundManager soundManager = null!;
    [Inject] public ExampleRequestOpenShopSignal exampleRequestOpenShopSignal = null!;

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        exampleRequestOpenShopSignal.Dispatch();
    }
}
