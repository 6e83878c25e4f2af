namespace Zelvora.Contexts;

/// <summary>Shows messages with buttons.</summary>
public interface IGeneralDialogService
{
    IModalHandle Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking);
}
