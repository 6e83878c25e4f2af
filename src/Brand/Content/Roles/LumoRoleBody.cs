using Engine;

namespace Lumora.Content;

/// <summary>A person's important bones and renderers by id. Renderers change with what the person wears, so ask anew each time.</summary>
public sealed class LumoRoleBody : LumoRoleUnitBase
{
    private readonly Dictionary<LumoRoleBoneID, Transform> _bones = [];
    private readonly Dictionary<LumoRoleRendererID, SkinnedRenderer?> _renderers = [];
    private readonly Dictionary<string, LumoRoleRendererID> _rendererIds = [];

    public override void Init(LumoRoleEntity owner)
    {
        base.Init(owner);
        ILumoRoleBodyProvider? provider = owner.Dress;
        if (owner.RoleHolder.BodyHolder is not { } holder || provider is null)
        {
            Log.Error($"[{this}]->Init: body holder or provider NOT exists!");
            return;
        }
        foreach (var (id, name) in holder.bodyBones)
        {
            if (!Enum.TryParse<LumoRoleBoneID>(id, out var bone)) Log.Error($"[{this}]->InitBones: bone id [{id}] NOT exists!");
            else if (provider.GetBone(name) is { } found) _bones[bone] = found;
            else Log.Error($"[{this}]->InitBones: bone name [{name}] NOT exists!");
        }
        foreach (var (id, name) in holder.bodyRenderers)
        {
            if (!Enum.TryParse<LumoRoleRendererID>(id, out var renderer)) Log.Error($"[{this}]->InitRenderers: renderer id [{id}] NOT exists!");
            else if (!_rendererIds.TryAdd(name, renderer)) Log.Error($"[{this}]->InitRenderers: renderer name [{name}] ALREADY exists!");
            else _renderers[renderer] = provider.GetRenderer(name);
        }
        provider.OnRendererChanged += OnRendererChanged;
    }

    public Transform? GetBone(LumoRoleBoneID boneId) => _bones.GetValueOrDefault(boneId);

    public SkinnedRenderer? GetRenderer(LumoRoleRendererID renderId) => _renderers.GetValueOrDefault(renderId);

    /// <summary>What is worn may bring a new head or new lashes: they count for as long as they are worn.</summary>
    private void OnRendererChanged(SkinnedRenderer smr, bool add)
    {
        if (_rendererIds.TryGetValue(smr.Name, out var id)) _renderers[id] = add ? smr : null;
    }
}
