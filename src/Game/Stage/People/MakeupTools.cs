using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Gives brows their form: one of them is so bushy that it has its own.</summary>
public sealed class MakeupTools
{
    private const int BushyBrow = 9;

    public void CheckBrow(MakeupRoleItemData item, LumoRoleEntity role)
    {
        if (item.category != GameMakeupCategory.Eyebrow || role.Body.GetRenderer(LumoRoleRendererID.EyeBrow) is not { } brow) return;
        var model = Resources.Load<SceneObject>(item.index == BushyBrow ? "model/boy_brow_009" : "Role/basic/boy/models/boy_brow");
        if (model?.GetInChildren<SkinnedRenderer>()?.Mesh is { } form) brow.Mesh = form;
    }
}
