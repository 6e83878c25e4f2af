using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// On a button that buys one item of the catalogue. Where the game has a server, the purchase waits for a connection; without one
/// nothing needs it.
/// </summary>
public class BuyItemButtonView : GameView
{
    /// <summary>The item's id.</summary>
    [Setting] public string itemID = "";

    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public SoundManager soundManager = null!;
    [Inject] public NetworkCheck networkCheck = null!;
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
        if (ConnectionHandler.IsAllowed && !networkCheck.HasInternetConnection()) networkCheck.ShowNoConnectionPopup();
        else storeManager.BuyItem(_item?.id ?? itemID, CurrencyType.AutoDetect);
    }
}
