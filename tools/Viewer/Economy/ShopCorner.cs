/*
 * Tells whether the store has something affordable, and opens the test shop by dispatching a
 * signal, so the empty answer leaves the talking to the shop.
 */
using Zelvora.Economy;

namespace Viewer;

internal sealed class ShopCorner : EconomyCorner
{
    public override string Title => "Shop";

    protected override string State => Get<IStoreManager>().AnyItemAvailableToBuy(CurrencyType.AutoDetect)
        ? "there is something new\nthat you can afford" : "nothing new that you can afford:\nearn something first";

    protected override void Fill() => Offer("Open the test shop", static () =>
    {
        Get<ExampleRequestOpenShopSignal>().Dispatch();
        return "";
    });
}
