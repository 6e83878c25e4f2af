/*
 * Connects the three buttons to the rating service. Each click goes through End, which reports the
 * answer and then closes the surrounding modal. The first frame notes the time of display in the
 * state model.
 */
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Platform;

/// <summary>The framework's own question for a rating. Its template binds the three buttons.</summary>
public sealed class RateUsView : MainView
{
    [Setting] public Toggle NeverShowToggle = null!;
    [Setting] public Button closeButton = null!;
    [Setting] public Button laterButton = null!;
    [Setting] public Button rateButton = null!;

    [Inject] public IRateUsService rateUsService { get; set; } = null!;
    [Inject] public RateUsStateModel rateUsModel { get; set; } = null!;

    protected override void AddListeners()
    {
        closeButton.Clicked += OnClose;
        laterButton.Clicked += OnLater;
        rateButton.Clicked += OnRate;
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        rateUsModel.LastDisplayed = DateTime.Now;
    }

    public void OnClose() => End(RateUsDialogResult.Close, NeverShowToggle.IsOn);

    public void OnLater() => End(RateUsDialogResult.Later, NeverShowToggle.IsOn);

    /// <summary>
    /// Ignores the toggle: whoever chooses to rate isn't asked again.
    /// </summary>
    public void OnRate() => End(RateUsDialogResult.Rate, neverShow: true);

    private void End(RateUsDialogResult result, bool neverShow)
    {
        // With Rate, the service opens the rating page within this call, before the modal closes.
        rateUsService.DialogResultEvent(result, neverShow, userAction: true);
        // Without an AppModalView the answer still counts, and nothing is closed.
        Get<AppModalView>()?.Close();
    }
}
