using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>A person: a skeleton with clothes that change, a shadow, and movement.</summary>
public sealed class LumoRoleEntity : GameView
{
    private QVCharacterAnimation? _animation;

    public LumoRoleHolder RoleHolder { get; private set; } = null!;

    public LumoRoleDress Dress { get; private set; } = null!;

    public LumoRoleBody Body { get; private set; } = null!;

    /// <summary>None where the role has none.</summary>
    public LumoRoleShadow? Shadow { get; private set; }

    /// <summary>Dressed, and complete.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Where the clothes are stored; none for people whose clothes nobody keeps.</summary>
    internal string? DressRecordKey { get; set; }

    /// <summary>The player that moves the person.</summary>
    public QVCharacterAnimation Animation => _animation ??= Dress.SkeletonObject.GetOrAdd<QVCharacterAnimation>();

    internal void Init(LumoRoleHolder holder)
    {
        RoleHolder = holder;
        Dress = Object.Add<LumoRoleDress>();
        Body = new LumoRoleBody(holder.BodyHolder, Dress);
        Dress.Init(this, Complete);
    }

    private void Complete()
    {
        if (RoleHolder.enableShadow && LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, Object, TransStayOption.Local) is { } shadow)
        {
            Shadow = shadow;
            shadow.FollowTarget = Body.GetBone(LumoRoleBoneID.Root);
        }
        IsReady = true;
    }
}
