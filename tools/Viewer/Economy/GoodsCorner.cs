/*
 * Changes currencies and items by hand and lists the items owned. Most buttons call a state model
 * directly and turn the bool it returns into an answer through Tell. Balances are missing from
 * State because the room shows them above all corners.
 */
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Viewer;

internal sealed class GoodsCorner : EconomyCorner
{
    public override string Title => "Goods";

    protected override string State
    {
        get
        {
            var catalogue = Get<ItemConfigModel>();
            var items = Get<InventoryStateModel>().GetState().items;
            // An item in use with a quantity of 2 gives "2 x", its catalogue name and ", in use".
            return items.Count == 0 ? "nothing owned yet"
                : string.Join('\n', items.Select(item => $"{item.quantity} x {catalogue.GetName(item.itemConfigId)}{(item.inUse ? ", in use" : "")}"));
        }
    }

    protected override void Fill()
    {
        Offer("Earn 25 soft", static () => Tell(Get<CurrencyStateModel>().IncreaseCurrency(CurrenciesType.soft, 25)));
        Offer("Earn 10 hard", static () => Tell(Get<CurrencyStateModel>().IncreaseCurrency(CurrenciesType.hard, 10)));
        Offer("Spend 40 soft", static () => Tell(Get<CurrencyStateModel>().DecreaseCurrency(CurrenciesType.soft, 40)));
        Offer("Collect a box and a purse", static () =>
        {
            // A signal returns no result, so the answer is a fixed text and not one from Tell.
            Get<CollectGameElementsSignal>().Dispatch([GameElementData.CreateItem("box", 1), GameElementData.CreateItem("purse", 1)]);
            return "collected: the purse has turned into hard currency";
        });
        Offer("Use up a box", static () => Tell(Get<InventoryStateModel>().DecreaseQuantity("box", 1)));
    }

    private static string Tell(bool done) => done ? "done and saved" : "refused: there is not enough";
}
