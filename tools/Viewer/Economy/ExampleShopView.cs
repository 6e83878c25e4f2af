/*
 * Builds a shop pop-up from the item and group catalogues and sells through IStoreManager. Make
 * puts the objects together, and OnRegister adds the texts and calls ShowOffers, which makes one
 * card for each offer. A click goes from Offer to Ask, and only a Yes there starts the purchase.
 * Its result leads back to ShowOffers, because a card keeps the price and ownership it was made
 * with.
 */
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.Economy;

namespace Viewer;

/// <summary>
/// A shop for trying the store: it asks before it takes anything, tells why it refuses, and doesn't sell twice what is kept for good.
/// </summary>
internal sealed class ExampleShopView : BaseModalView
{
    [Setting] public SceneObject panel = null!;

    [Inject] public IStoreManager storeManager = null!;
    [Inject] public IGeneralDialogService dialogs = null!;
    [Inject] public ItemConfigModel catalogue = null!;
    [Inject] public ItemGroupConfigModel groups = null!;
    [Inject] public InventoryStateModel inventory = null!;

    /// <summary>
    /// Null until ShowOffers has run once; after that it holds the group with the present cards.
    /// </summary>
    private SceneObject? _offers;
    private Text _answer = null!;

    public static SceneObject Make()
    {
        var root = new SceneObject("ExampleShopModal");
        InterfaceRect.For(root).Fill();
        root.Add<AppModalView>();
        var panel = Ui.Card(root, "panel-white", 0, 0, 1060, 640).Object;
        panel.Add<StorePanelView>();
        // The panel is handed over while the view is being added, because OnRegister draws on it.
        root.Add<ExampleShopView>(view => view.panel = panel);
        return root;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        Ui.Label(panel, "Test shop: nothing here costs money", 0, 270, 800, 50, 32);
        Ui.Round(panel, "CloseShop", "round-sky", "close", 510, 300, 84).OnClickEvent += _ => CloseModalView();
        _answer = Ui.Label(panel, "", 0, -272, 940, 46, 28);
        ShowOffers();
    }

    private void ShowOffers()
    {
        // The old cards go together with their group. The answer's label hangs on the panel itself
        // and so outlives this.
        if (_offers is not null) SceneObject.Destroy(_offers);
        _offers = Ui.Group(panel, "Offers");
        var number = 0;
        // Levels of an upgrade chain aren't sold singly: the chain gets one card below, which
        // offers its next level. Items of type PackCost are left out as well, since they only
        // carry the price of a pack.
        var levels = groups.GetAllGroups().Where(static group => group.type == ItemGroupConfigType.Upgrades).SelectMany(static group => group.items).ToHashSet();
        foreach (var item in catalogue.GetAllItems().Where(item => item.itemType != ItemType.PackCost && !levels.Contains(item.id)))
            Offer(number++, item.name, item, Owned([item.id]), () => storeManager.BuyItem(item.id, CurrencyType.AutoDetect));
        foreach (var group in groups.GetAllGroups())
        {
            // A pack takes its price from its cost item and counts as owned by what it holds. A
            // group of another type is priced by its next level and never marked as owned, so its
            // card always leads to the question.
            var (price, owned) = group.type == ItemGroupConfigType.Pack ? (groups.GetPackCost(group.id), Owned(group.items)) : (NextLevel(group), "");
            Offer(number++, $"{group.name}{(group.type == ItemGroupConfigType.Upgrades ? $": {price?.name ?? "no further level"}" : "")}", price, owned, () => storeManager.BuyItemGroup(group.id));
        }
    }

    /// <summary>
    /// Without a level in use the chain starts at its first item. Where this gives null, an
    /// upgrade's card reads "no further level" and, having no costs, "no price".
    /// </summary>
    private ItemConfigData? NextLevel(ItemGroupConfigData chain)
    {
        var used = groups.GetUsedItemId(chain);
        return catalogue.GetItem(used.Length == 0 ? chain.items[0] : groups.GetNextUpgradeItemId(used, chain.id));
    }

    /// <summary>Empty when all can be bought. Boxes and purses are used up and can be bought again; nothing else is paid twice.</summary>
    private string Owned(List<string> ids)
    {
        // Only lasting items count. Of a pack with two of them and a box, one owned gives "partly
        // yours" and both give "yours". Zero is tested first: a pack of boxes alone has 0 of 0,
        // which would otherwise pass for "yours".
        var kept = ids.FindAll(id => catalogue.GetItemType(id) == ItemType.Item);
        var owned = kept.Count(id => inventory.GetQuantity(id) > 0);
        return owned == 0 ? "" : owned == kept.Count ? "yours" : "partly yours";
    }

    private void Offer(int number, string name, ItemConfigData? priced, string owned, Func<Promise<BuyItemResult>> buy)
    {
        var price = string.Join(" and ", (priced?.costs ?? []).Select(static cost => $"{cost.value} {cost.key}"));
        // Two columns, filled row by row with whole-number division: offer 3 stands at x = 250, y
        // = 85, to the right in the second row.
        var (x, y) = (number % 2 * 500 - 250, 185 - number / 2 * 100);
        var card = Ui.Button<LumoUINormalButton>(_offers!, name, owned.Length > 0 ? "card-mint" : "card-sky", x, y, 470, 88);
        Ui.Label(card.Object, name, 0, 16, 440, 38, 26);
        Ui.Label(card.Object, owned.Length > 0 ? owned : price.Length > 0 ? price : "no price", 0, -18, 440, 34, 22);
        card.OnClickEvent += _ =>
        {
            // Also holds for "partly yours", so a pack isn't sold to someone who has a part of it.
            if (owned.Length > 0) _answer.Content = $"{name} is {owned} already: nothing was taken";
            else Ask(name, price, buy);
        };
    }

    private void Ask(string name, string price, Func<Promise<BuyItemResult>> buy) => dialogs.Show(new GeneralDialogData
    {
        title = "Test shop",
        message = price.Length > 0 ? $"{name} for {price}?" : $"{name}?",
        hasCloseButton = false,
        buttons =
        [
            new DialogButtonData("No", () => _answer.Content = "cancelled: nothing was taken"),
            new DialogButtonData("Yes", () => buy().Done(result =>
            {
                // The cards are made anew whatever the result, and the answer then tells which it
                // was.
                ShowOffers();
                _answer.Content = Tell(name, result.resultCode);
            })),
        ],
    }, isOverriding: true, isCloseOnOutSideTap: false, stacking: true);

    /// <summary>
    /// Codes without an arm of their own end in the last one, so a new code needs an arm to get its
    /// own text.
    /// </summary>
    private static string Tell(string name, BuyItemResultCode result) => result switch
    {
        BuyItemResultCode.Success => $"bought: {name}",
        BuyItemResultCode.RestrictionsNotMet => "refused: you need a higher rank (play a match)",
        BuyItemResultCode.InsufficientCurrency => "refused: there is not enough currency",
        _ => "refused: this can't be bought",
    };
}
