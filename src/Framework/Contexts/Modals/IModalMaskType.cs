namespace Zelvora.Contexts;

/// <summary>What lies between a modal and the scene.</summary>
public enum IModalMaskType
{
    /// <summary>A mask that swallows touches.</summary>
    Masked = 0,

    /// <summary>A mask; a tap on it closes the modal.</summary>
    CloseOnOutSideTap = 1,

    NonMasked = 2,
}
