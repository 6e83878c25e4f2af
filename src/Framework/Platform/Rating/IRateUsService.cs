namespace Zelvora.Platform;

/// <summary>Decides when the player may be asked to rate the game.</summary>
public interface IRateUsService
{
    /// <summary>Whether the question has to stay away, now or for good.</summary>
    bool NeverShow { get; }

    /// <summary>Leads to the place where the game is rated.</summary>
    void Show(bool userAction);

    void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction);
}
