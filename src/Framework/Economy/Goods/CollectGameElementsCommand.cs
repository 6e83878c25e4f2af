/*
 * Pays out a list of elements by handing each, in list order, to the model that keeps its kind.
 * Execute runs the whole loop within a single call to RecordChanges, and Collect picks the model
 * by the element's type. For items it asks the catalogue first, since the item's own type decides
 * between balance and inventory.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Credits each element where it belongs: balances, inventory or progress.</summary>
public sealed class CollectGameElementsCommand : GameCommand
{
    [Inject] public IReadOnlyList<GameElementData> gameElements = null!;
    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;
    [Inject] public ProgressStateModel progressStateModel = null!;
    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public RecordChanges recordChanges = null!;

    public override void Execute()
    {
        Tell("Execute");
        recordChanges.Change(() =>
        {
            foreach (var element in gameElements) Collect(element);
        });
    }

    private void Collect(GameElementData element)
    {
        Tell($"<color=green>Collecting game element :</color> {element}");
        switch (element.type)
        {
            case GameElementType.Currency:
                currencyStateModel.IncreaseCurrency(element);
                break;
            // With a Currency item of quantity 100, an element of value 3 credits 100, not 300;
            // any other item type adds the element's own value to the inventory.
            case GameElementType.Item when itemConfigModel.GetItem(element.key) is { } item:
                // A purse is never owned: it turns into its own amount, however many the element names.
                if (item.itemType == ItemType.Currency) currencyStateModel.IncreaseCurrency(itemConfigModel.ToGameElement(item));
                else inventoryStateModel.IncreaseQuantity(element);
                break;
            // Reached only when the lookup above found nothing: the element is skipped and the
            // loop goes on.
            case GameElementType.Item:
                Log.Warning($"{Tag}: the catalogue has no item \"{element.key}\"");
                break;
            case GameElementType.State:
                progressStateModel.IncreaseProgress(element);
                break;
        }
    }
}
