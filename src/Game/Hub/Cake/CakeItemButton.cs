using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Hub;

/// <summary>One thing for the cake: tapped, or pulled onto it.</summary>
public sealed class CakeItemButton : LumoUIDragButton
{
    [Setting] public Image icon = null!;
    [Setting] public SceneObject sign = null!;

    public int Index { get; private set; }

    public void SetInfo(CakeCategory category, int index, bool isSelected)
    {
        Index = index;
        icon.Sprite = Resources.Load<Sprite>(category.GetItemImagePath(index));
        sign.SetActive(isSelected);
    }

    protected override void OnClick() => TellClick();
}
