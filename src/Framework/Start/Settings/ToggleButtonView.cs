using Engine;
using Zelvora.Persistence;

namespace Zelvora.Contexts;

/// <summary>Base of the switches of the settings, each on a button: shows its setting and turns it over when clicked.</summary>
public abstract class ToggleButtonView : MainView
{
    /// <summary>Shown while the setting is on, with its caption.</summary>
    [Setting] public SceneObject? _OnIcon;

    /// <summary>Shown while the setting is off.</summary>
    [Setting] public SceneObject? _OffIcon;

    /// <summary>Says the state in words.</summary>
    [Setting] public Text? _label;

    [Inject] public SoundManager soundManager = null!;

    protected abstract bool IsOn { get; }

    /// <summary>What the label says before ON or OFF.</summary>
    protected abstract string Caption { get; }

    protected abstract void Toggle();

    [PostConstruct]
    public void Init() => UpdateLabel();

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    public void OnClick()
    {
        Toggle();
        UpdateLabel();
    }

    /// <summary>Shows the setting as it is now.</summary>
    public void UpdateLabel()
    {
        _label?.Content = PlayerTexts.Get($"{Caption} {(IsOn ? "ON" : "OFF")}");
        _OnIcon?.SetActive(IsOn);
        _OffIcon?.SetActive(!IsOn);
    }

    protected void PlayClick(SoundLayer layer) => soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, layer, isLooping: false);

    /// <summary>A layer that comes back says so; one that goes is silent at once.</summary>
    protected void ToggleLayer(SoundLayer layer)
    {
        if (!soundManager.IsLayerMuted(layer))
        {
            soundManager.MuteSoundLayer(layer);
            return;
        }
        soundManager.UnMuteSoundLayer(layer);
        PlayClick(layer);
    }
}
