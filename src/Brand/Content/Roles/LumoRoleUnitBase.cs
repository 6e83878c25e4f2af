using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>A part of what a person can do; <see cref="LumoRoleEntity.AddUnit{T}"/> adds each kind once.</summary>
public abstract class LumoRoleUnitBase : GameView
{
    public LumoRoleEntity Owner { get; private set; } = null!;

    public virtual void Init(LumoRoleEntity owner) => Owner = owner;
}
