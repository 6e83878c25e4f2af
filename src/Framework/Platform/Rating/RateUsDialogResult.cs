namespace Zelvora.Platform;

/// <summary>What the player answered when asked to rate the game.</summary>
public enum RateUsDialogResult
{
    Rate,
    Later,
    Close,
}
