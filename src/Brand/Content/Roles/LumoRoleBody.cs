using Engine;

namespace Lumora.Content;

/// <summary>A person's important bones and renderers by id. Renderers change with what the person wears, so ask anew each time.</summary>
public sealed class LumoRoleBody(LumoRoleBodyHolder? holder, LumoRoleDress dress)
{
    public Transform? GetBone(LumoRoleBoneID boneId) =>
        holder is not null && holder.bodyBones.TryGetValue(boneId, out var name) ? dress.GetBone(name) : null;

    public SkinnedRenderer? GetRenderer(LumoRoleRendererID rendererId) =>
        holder is not null && holder.bodyRenderers.TryGetValue(rendererId, out var name) ? dress.GetRenderer(name) : null;
}
