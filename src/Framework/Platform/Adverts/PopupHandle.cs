/*
 * Takes one location from request to close. Open shows it when the manager is ready, waits for it
 * in a routine when there is a timeout, and otherwise reports failure. Each of these paths ends in
 * OnLocationShown, which raises Result and, on failure, Closed too. After a success, Closed
 * follows from the manager's own signal.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Used once, and left after <see cref="Closed"/>.</summary>
public sealed class PopupHandle : IPopupHandle
{
    private readonly Signal<LocationResult> _popupResult = new(), _popupClosed = new();
    private ApplicationLocation _location = null!;
    /// <summary>
    /// True while no listener is on the manager's closed signal; Open and OnLocationClosed change
    /// both together.
    /// </summary>
    private bool locationLoaded, locationClosed = true;

    [Inject] public ILocationManager locationManager { get; set; } = null!;
    [Inject] public IRoutineRunner routineRunner { get; set; } = null!;

    public Signal<LocationResult> Closed => _popupClosed;

    /// <summary>Whether something is shown, once for each opening.</summary>
    public Signal<LocationResult> Result => _popupResult;

    public ApplicationLocation Location { get => _location; set => _location = value; }

    public string Name => "PUBLISHINGPopup";

    public bool IsReady() => locationManager.IsReady(_location);

    public void Open(Action<LocationResult>? resultCallback, float timeout)
    {
        // Added before opening, as Open can answer before it returns, for example when nothing is
        // ready and the timeout is 0.
        if (resultCallback is not null) _popupResult.AddOnce(resultCallback);
        Open(timeout);
    }

    public void Open(float timeout)
    {
        if (IsReady())
        {
            // Listens before Show, because the close may be reported while Show is still running.
            locationClosed = false;
            locationManager.locationClosedSignal.AddListener(OnLocationClosed);
            locationManager.Show(_location).Catch(error =>
            {
                Tell($"open failed because exception: {error}");
                OnLocationShown(Nothing);
            }).Then(OnLocationShown);
            return;
        }
        Tell($"not ready for immediate request: {timeout <= 0}");
        if (timeout > 0)
        {
            routineRunner.StartRoutine(WaitForLocation(timeout));
            return;
        }
        Tell("open failed because location not ready");
        OnLocationShown(Nothing);
    }

    private LocationResult Nothing => new(_location, sourceAssigned: false, success: false);

    /// <summary>In real time, because the game may stand still.</summary>
    private IEnumerator WaitForLocation(float timeout)
    {
        locationManager.locationLoadedSignal.AddListener(OnLocationLoaded);
        locationLoaded = false;
        var start = Time.RealNow;
        // Waits at least one frame, however short the timeout. A load in the same frame as the
        // timeout still counts as loaded.
        do yield return null;
        while (!locationLoaded && Time.RealNow - start < timeout);
        locationManager.locationLoadedSignal.RemoveListener(OnLocationLoaded);
        if (locationLoaded)
        {
            Log.Debug($"PopupHandle for location: {_location} - Attempting to show loaded location");
            // No second wait: if the location is no longer ready by now, this call reports
            // failure.
            Open(-1);
        }
        else OnLocationShown(Nothing);
    }

    private void OnLocationLoaded(LocationResult result)
    {
        // The signal is shared by all locations, so those of others are passed over.
        if (result.location != _location) return;
        locationLoaded = true;
        Tell("location was loaded");
    }

    private void OnLocationShown(LocationResult result)
    {
        _popupResult.Dispatch(result);
        // Nothing was opened, so no close may follow; Closed is raised here for those who wait for
        // it.
        if (!result.success) OnLocationClosed(result);
    }

    private void OnLocationClosed(LocationResult result)
    {
        if (result.location != _location) return;
        // A failure can come here after the listener is gone, or before there was one. Closed is
        // still dispatched.
        if (!locationClosed)
        {
            locationManager.locationClosedSignal.RemoveListener(OnLocationClosed);
            locationClosed = true;
        }
        _popupClosed.Dispatch(result);
    }

    private void Tell(string message) => Log.Debug($"PopupHandle for location: {_location} - {message}");
}
