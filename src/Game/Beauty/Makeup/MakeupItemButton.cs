using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>One lipstick, beard or bouquet of a list.</summary>
public sealed class MakeupItemButton : MakeupPickButton<MakeupItemButton>
{
    /// <summary>Behind the picture; only bouquets have one.</summary>
    [Setting] public Image? _iconsOutline;

    public MakeupRoleItemData ItemData { get; private set; } = new();

    /// <summary>The choice when the list was made.</summary>
    public int RandomSelectIndex { get; private set; } = 1;

    /// <summary>Takes off what this one puts on.</summary>
    public MakeupRoleItemData ClearData => GameMakeupData.GetClearItemData(ItemData.category);

    protected override MakeupRoleItemData Picked => ItemData;

    public static MakeupItemButton Create(string templatesPath, SceneObject parent) =>
        LumoLoad.Instantiate<MakeupItemButton>(templatesPath, parent, TransStayOption.Local)!;

    public void InitInfo(MakeupRoleItemData data, int randomSelectIndex)
    {
        (ItemData, RandomSelectIndex) = (data, randomSelectIndex);
        Init(data.GetItemOnlyId(), data.GetIconPath());
        if (RoleControl.CurRole?.Get<CharacterBindInfo>() is { GameRoleDB: var person } && FacePictures.WithMakeUp(person, data) is { } own) m_Icons.Sprite = own;
        var isBouquet = data.category == GameMakeupCategory.Bouquets;
        _iconsOutline?.Object.SetActive(isBouquet);
        if (isBouquet && _iconsOutline is not null) _iconsOutline.Sprite = Resources.Load<Sprite>(data.GetIconPath() + "_a");
    }
}
