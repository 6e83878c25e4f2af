/*
 * Keeps an energy display current in two ways: the signals for charged and consumed energy redraw
 * the amount and the state objects, while a routine rewrites the timer once a second. The routine
 * also drives the recharging, since the service gives due units only when asked for
 * TimeLeftUntilNextCharge; its charge signal then leads back here and redraws the amount.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Shows the energy, how long the next unit takes, and objects for each of its three states.</summary>
public sealed class EnergyCounterView : MainView
{
    private static readonly WaitSeconds OneSecond = new(1);

    [Setting] public List<SceneObject> fullEnergyList = [];
    [Setting] public List<SceneObject> partialEnergyList = [];
    [Setting] public List<SceneObject> emptyEnergyList = [];
    [Setting] public Text energyCounter = null!;
    [Setting] public Text timerCounter = null!;

    [Inject] public EnergySystemService energySystemService = null!;
    [Inject] public EnergyChargeCompleteSignal energyChargeCompleteSignal = null!;
    [Inject] public EnergyConsumedCompleteSignal energyConsumedCompleteSignal = null!;

    public override void OnActivated()
    {
        if (!IsJoined) return;
        Log.Info($"{nameof(EnergyCounterView)}: activated");
        GetEnergyAndHandleUI();
        StartRoutine(CountDown());
    }

    /// <summary>
    /// Ends the countdown, as the next activation starts a new one.
    /// </summary>
    public override void OnDeactivated() => StopAllRoutines();

    protected override void AddListeners()
    {
        Listen(energyChargeCompleteSignal, OnEnergyChargeComplete);
        Listen(energyConsumedCompleteSignal, OnEnergyConsumedComplete);
    }

    private void OnEnergyChargeComplete() => GetEnergyAndHandleUI();

    private void OnEnergyConsumedComplete() => GetEnergyAndHandleUI();

    /// <summary>With a maximum of 0 it is empty and full at once, and shows full.</summary>
    private void GetEnergyAndHandleUI()
    {
        // For a player without an energy entry, reading EnergyAmount grants the maximum and
        // dispatches the charge signal, so this method can be entered again before the outer call
        // goes on.
        var (amount, isFull) = (energySystemService.EnergyAmount, energySystemService.IsEnergyFull);
        energyCounter.Content = amount.ToString(CultureInfo.InvariantCulture);
        if (isFull) timerCounter.Content = PlayerTexts.Get("Full");
        // With a maximum of 5, an amount of 5 picks the full list, 0 the empty one and 3 the
        // partial one.
        var shown = isFull ? fullEnergyList : amount == 0 ? emptyEnergyList : partialEnergyList;
        // Lists are compared by reference, and an object that is in two of them follows the later
        // one.
        foreach (var list in (List<SceneObject>[])[fullEnergyList, partialEnergyList, emptyEnergyList])
            foreach (var item in list) item.SetActive(list == shown);
    }

    private IEnumerator CountDown()
    {
        while (true)
        {
            // While energy is full the service isn't asked for the time; null picks its default
            // format.
            timerCounter.Content = energySystemService.IsEnergyFull ? PlayerTexts.Get("Full") : energySystemService.TimeLeftUntilNextCharge(null);
            yield return OneSecond;
        }
    }
}
