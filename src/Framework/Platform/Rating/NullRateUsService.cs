/*
 * Answers every question about rating so that no dialog opens: NeverShow is true and the other
 * checks are false.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Never asks, and says so in the log.</summary>
public sealed class NullRateUsService : IRateUsService
{
    public bool NeverShow => true;

    public bool SmallSatisfactionPointReached() => No("SmallSatisfactionPointReached");

    public bool LargeSatisfactionPointReached() => No("LargeSatisfactionPointReached");

    public bool ShouldShowRateUs() => No("ShouldShowRateUs");

    public void Show(bool userAction) => No("Show");

    /// <summary>
    /// The answer is dropped, including the wish never to be asked again.
    /// </summary>
    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction) => Log.Debug("Obsolete function call");

    public void SetActive(bool active) => No("SetActive");

    /// <summary>
    /// Returns false so that a check can log and refuse in one expression; the void methods ignore
    /// the result.
    /// </summary>
    private static bool No(string operation)
    {
        Log.Debug($"NullRateUsService : {operation}");
        return false;
    }
}
