namespace Zelvora.Contexts;

/// <summary>Owns the one mask below all modals.</summary>
public interface IModalsCanvas
{
    event Action? MaskClickEvent;

    void ShowMask();

    void HideMask();
}
