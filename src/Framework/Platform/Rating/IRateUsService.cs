namespace Zelvora.Platform;

/// <summary>Decides when the player may be asked to rate the game.</summary>
public interface IRateUsService
{
    /// <summary>Whether the question has to stay away, now or for good.</summary>
    bool NeverShow { get; }

    /// <summary>The player liked something. True when it is a good moment to ask.</summary>
    bool SmallSatisfactionPointReached();

    /// <summary>The player liked something very much. True when it is a good moment to ask.</summary>
    bool LargeSatisfactionPointReached();

    bool ShouldShowRateUs();

    /// <summary>Leads to the place where the game is rated.</summary>
    void Show(bool userAction);

    void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction);

    void SetActive(bool active);
}
