using Engine;

namespace Zelvora.Contexts;

/// <summary>On or off, each with an object of its own to show; a click on its button or event trigger turns it over.</summary>
public sealed class GoToggle : Component
{
    [Setting] public SceneObject? selected;
    [Setting] public SceneObject? unSelected;
    [Setting] public bool isOn;

    /// <summary>Clicked; it has its new state already.</summary>
    public event Action<GoToggle>? ToggleEvent;

    public bool IsOn
    {
        get => isOn;
        set
        {
            isOn = value;
            selected?.SetActive(value);
            unSelected?.SetActive(!value);
        }
    }

    public override void OnCreated() => Object.OnClick(DoOnClick);

    public override void OnFirstFrame() => IsOn = isOn;

    public void DoOnClick()
    {
        IsOn = !IsOn;
        ToggleEvent?.Invoke(this);
    }
}
