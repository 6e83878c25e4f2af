/*
 * Tries the daily gift, mystery boxes and energy, and moves the clock forward so that nobody has
 * to wait for them. The box buttons share _opened: a listener set up in Fill stores the contents
 * there, and the buttons read them straight after their signal. This needs the listener to have
 * run by the time Dispatch returns.
 */
using Lumora.Kit;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Viewer;

/// <summary>The daily gift, boxes and energy. The clock can be moved, until the program ends.</summary>
internal sealed class GiftCorner : EconomyCorner
{
    private const string Daily = "gifts";
    private MysteryBoxData _opened = new();

    public override string Title => "Gifts";

    protected override string State
    {
        get
        {
            var (gifts, ticker) = (Get<RewardStateModel>(), Get<TickerService>());
            var wait = TimeSpan.FromSeconds(ticker.RewardTimerCooldown());
            var last = gifts.GetLastReward(Daily) is { } gift ? $"last daily gift: number {gift.index + 1}" : "no daily gift yet";
            // Whole hours are taken from the total, since the hours of a TimeSpan start again
            // after a day: 90,000 seconds read 25:00:00. Zero means that the gift can be collected
            // now.
            var next = wait == TimeSpan.Zero ? "waits for you" : $"comes in {(int)wait.TotalHours}:{wait:mm\\:ss}";
            return $"{last}\nthe next one {next}\nboxes: {Get<InventoryStateModel>().GetQuantity("box")}";
        }
    }

    protected override void Fill()
    {
        // Must listen before a box is opened, or the contents would not reach _opened.
        Get<MysteryBoxOpenedSignal>().AddListener(contents => _opened = contents);
        Offer("Collect the daily gift", static () => Tell(Get<RewardService>().CollectReward(Daily), "refused: it is too early"));
        Offer("Get a box", static () =>
        {
            Get<InventoryStateModel>().IncreaseQuantity("box", 1);
            return "here is a box";
        });
        Offer("Open a box", () =>
        {
            // Emptied first, so that a refused opening doesn't tell the contents of the box
            // before.
            _opened = new();
            Get<OpenMysteryBoxSignal>().Dispatch(Get<ItemConfigModel>().GetItem("box")!);
            return Tell(_opened.rewards, "refused: there is no box");
        });
        Offer("Double what was in it", () =>
        {
            // Works on the contents last stored; with none, the answer is the refusal.
            Get<DoubleUpMysteryBoxSignal>().Dispatch(_opened);
            return Tell(_opened.rewards, "refused: nothing was opened");
        });
        Offer("Use up 2 energy", static () =>
        {
            Get<EnergySystemService>().ConsumeEnergy(2);
            // No text of its own: the empty answer clears the last one, and the counter shows the
            // energy left.
            return "";
        });
        Offer("Ten minutes later", static () => Skip(TimeSpan.FromMinutes(10)));
        Offer("A day later", static () => Skip(TimeSpan.FromDays(1)));
        MakeEnergy();
    }

    /// <summary>
    /// The three explanations lie on the same spot, so they can be read only while the view shows
    /// one of them at a time.
    /// </summary>
    private void MakeEnergy() => Page.Add<EnergyCounterView>(view =>
    {
        view.energyCounter = Ui.Label(Page, "", 180, -150, 120, 60, 44);
        view.timerCounter = Ui.Label(Page, "", 400, -150, 200, 60, 36);
        view.fullEnergyList = [Ui.Label(Page, "all the energy there is", 290, -200, 480, 40, 24).Object];
        view.partialEnergyList = [Ui.Label(Page, "energy, and when more of it comes", 290, -200, 480, 40, 24).Object];
        view.emptyEnergyList = [Ui.Label(Page, "no energy, but some is coming", 290, -200, 480, 40, 24).Object];
    });

    private static string Skip(TimeSpan time)
    {
        // Adds to what was skipped before: two clicks on ten minutes make twenty.
        Get<ServerTime>().SkipTimeForDebug += time;
        return "the clock has moved";
    }

    /// <summary>
    /// Null and an empty list both count as a refusal; 5 soft and 1 box read "5 soft and 1 box".
    /// </summary>
    private static string Tell(IReadOnlyList<GameElementData>? collected, string refusal) =>
        collected is { Count: > 0 } ? $"you have got {string.Join(" and ", collected.Select(static element => $"{element.value} {element.key}"))}" : refusal;
}
