using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>On a button that buys one item of the catalogue.</summary>
public class BuyItemButtonView : GameView
{
    /// <summary>The item's id.</summary>
    [Setting] public string itemID = "";

    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public SoundManager soundManager = null!;
    [Inject] public StoreManager storeManager = null!;

    private ItemConfigData? _item;

    protected override void OnRegister()
    {
        base.OnRegister();
        _item = itemConfigModel.GetItem(itemID);
    }

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    public virtual void OnClick()
    {
        Log.Info($"BuyItemButton itemId:{itemID} click");
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        storeManager.BuyItem(_item?.id ?? itemID, CurrencyType.AutoDetect);
    }
}
