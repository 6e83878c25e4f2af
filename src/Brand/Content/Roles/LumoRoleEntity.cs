using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>A person: a skeleton with clothes that change, a shadow, movement, and what else units add.</summary>
public sealed class LumoRoleEntity : GameView
{
    private readonly Dictionary<string, LumoRoleUnitBase> _units = [];
    private QVCharacterAnimation? _animation;

    /// <summary>Who has borrowed this person; the last one has them now.</summary>
    internal List<LumoRoleLoan> Loans { get; } = [];

    [Inject] public LumoRoleControl roleControl { get; set; } = null!;

    public LumoRoleHolder RoleHolder { get; private set; } = null!;

    public LumoRoleDress Dress { get; private set; } = null!;

    /// <summary>Is there once the person is ready.</summary>
    public LumoRoleBody Body { get; private set; } = null!;

    /// <summary>None where the role has none.</summary>
    public LumoRoleShadow? Shadow { get; set; }

    /// <summary>Dressed, and complete.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Finds the clothes in the dress record.</summary>
    public string DressRecrodKey { get; set; } = "";

    /// <summary>Whether the record keeps what this person wears.</summary>
    public bool IsDressRecordActive { get; set; }

    public ILumoRoleCustomData? CustomData { get; set; }

    /// <summary>The player that moves the person.</summary>
    public QVCharacterAnimation Animation =>
        _animation ??= (Object.GetInChildren<Animator>(includeInactive: true)?.Object ?? Dress.SkeletonObject).GetOrAdd<QVCharacterAnimation>();

    public void Init(LumoRoleHolder roleHolder)
    {
        RoleHolder = roleHolder;
        Dress = AddUnit<LumoRoleDress>();
        if (Dress.IsReady) Complete();
        else Dress.BecameReady += Complete;
    }

    private void Complete()
    {
        Body = AddUnit<LumoRoleBody>();
        if (RoleHolder.enableShadow && LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, Object, TransStayOption.Local) is { } shadow)
        {
            Shadow = shadow;
            shadow.FollowTarget = Body.GetBone(LumoRoleBoneID.Root);
            shadow.Soles = new SoleSpots(this);
            FitShadow();
            Dress.BecameFree += FitShadow;
        }
        TakeLayerOfParent();
        IsReady = true;
    }

    private void FitShadow() => Shadow?.FitHem(Dress.HemReach);

    /// <summary>Whoever stands on something that goes is given back in time.</summary>
    public override void OnDeactivated()
    {
        while (!Object.IsLeaving && Loans.Count > 0 && LumoRoleLoans.IsLeaving(Object)) Loans[^1].Dispose();
    }

    /// <summary>Later clothes follow the skeleton. Without a parent nothing changes.</summary>
    internal void TakeLayerOfParent()
    {
        if (Object.Parent is { } parent) SetLayer(Object, parent.Layer);
    }

    internal static void SetLayer(SceneObject at, int layer)
    {
        at.Layer = layer;
        for (var i = 0; i < at.ChildCount; i++) SetLayer(at.Child(i), layer);
    }

    /// <summary>The unit of this kind; made now if the person has none.</summary>
    public T AddUnit<T>() where T : LumoRoleUnitBase, new()
    {
        if (GetUnit<T>() is { } known) return known;
        var unit = Object.Add<T>();
        unit.Init(this);
        _units[typeof(T).Name] = unit;
        return unit;
    }

    public T? GetUnit<T>() where T : LumoRoleUnitBase => _units.GetValueOrDefault(typeof(T).Name) as T;

    public void RemoveUnit<T>() where T : LumoRoleUnitBase
    {
        if (_units.Remove(typeof(T).Name, out var unit)) SceneObject.Destroy(unit);
    }
}
