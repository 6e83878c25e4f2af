/*
 * Shows, hides or disables a button through its CanvasGroup, depending on whether the location
 * manager has the stand ready. OnRegister looks once and starts a loop that looks a few more
 * times; after that, a closed location or the player's return changes the button. A click only
 * sends a signal, and whoever listens to that opens the stand.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>On a button that leads to the stand with the publisher's other games, for as long as that is ready.</summary>
public sealed class MoreAppsButtonView : MainView
{
    /// <summary>Otherwise it only can't be pressed.</summary>
    [Setting] public bool hideIfNotReady = true;

    /// <summary>Seconds between two looks at the stand; none looks only once.</summary>
    [Setting] public float checkShowAvailabilityLoopLength = 2;

    /// <summary>
    /// Counted from 0 up to and including this number, so 3 gives four looks after the first one:
    /// at about 2, 4, 6 and 8 seconds with the default wait.
    /// </summary>
    [Setting] public int _maxRefreshAttempts = 3;
    [Setting] public bool keepChecking = true;

    [Inject] public RequestAppShelfSignal requestAppShelfSignal { get; set; } = null!;
    [Inject] public SoundManager soundManager { get; set; } = null!;
    [Inject] public NetworkCheck networkCheck { get; set; } = null!;
    [Inject] public ILocationManager locationManager { get; set; } = null!;
    [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;
    [Inject] public IRoutineRunner routineRunner { get; set; } = null!;

    /// <summary>
    /// Null until OnRegister; Refresh and Show write to it, so neither may run before.
    /// </summary>
    private CanvasGroup _group = null!;
    private RoutineHandle? _loop;

    protected override void OnRegister()
    {
        base.OnRegister();
        _group = Object.GetOrAdd<CanvasGroup>();
        Get<Button>()?.Clicked += OnClick;
        Refresh();
        if (checkShowAvailabilityLoopLength > 0) _loop = routineRunner.StartRoutine(RefreshLoop());
    }

    protected override void AddListeners() => Listen(locationClosedSignal, OnLocationClosed);

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        requestAppShelfSignal.Dispatch();
    }

    private void Refresh()
    {
        // Show sets all three properties because the two other branches each change different
        // ones; it undoes either.
        if (locationManager.IsReady(ApplicationLocation.MoreApps)) Show();
        else if (hideIfNotReady)
        {
            (_group.Alpha, _group.BlocksTouches) = (0, false);
            Log.Debug("MoreAppsButtonView - Hiding more apps since it is not ready");
        }
        else
        {
            _group.IsInteractable = false;
            Log.Debug("MoreAppsButtonView - More apps set to non-interactable since it is not ready");
        }
    }

    private void Show() => (_group.Alpha, _group.BlocksTouches, _group.IsInteractable) = (1, true, true);

    private IEnumerator RefreshLoop()
    {
        // Doesn't stop once the stand is ready, so a later look can hide the button again.
        for (var attempt = 0; keepChecking && attempt <= _maxRefreshAttempts; attempt++)
        {
            yield return new WaitSeconds(checkShowAvailabilityLoopLength);
            Refresh();
        }
    }

    private void OnLocationClosed(LocationResult result)
    {
        Log.Debug($"MoreAppsButtonView.OnLocationClosed {result.location} - Refreshing more apps button visibility");
        // Another view has closed, so the stand is asked again. When the stand itself closes, the
        // button stays as it is.
        if (result.location != ApplicationLocation.MoreApps) Refresh();
    }

    public override void OnAppFocus(bool focused)
    {
        if (focused) Return();
    }

    public override void OnAppPause(bool paused)
    {
        if (!paused) Return();
    }

    /// <summary>The stand loads while the player was away; nobody asks it.</summary>
    private void Return()
    {
        if (IsJoined && networkCheck.HasInternetConnection()) Show();
    }

    public override void OnDestroyed()
    {
        // Ends the loop's condition as well as the routine, so that no further look touches the
        // group.
        keepChecking = false;
        if (_loop is not null) routineRunner.StopRoutine(_loop);
        base.OnDestroyed();
    }
}
