namespace Zelvora.Contexts;

/// <summary>What a view of general dialogs may offer.</summary>
public interface IGeneralDialog
{
    event Action DestroyedEvent;

    void Show(GeneralDialogData data);

    void Hide();
}
