using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Hub;

/// <summary>A tab of the cake designer.</summary>
public sealed class CakeCategoryButton : LumoUINormalButton
{
    [Setting] public CakeCategory category;
    [Setting] public Image picture = null!;
    [Setting] public string sprite = "";

    public void SetSelectedEnable(bool selected) => picture.Sprite = Resources.Load<Sprite>(selected ? sprite + "-selected" : sprite);
}
