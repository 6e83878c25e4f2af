using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Puts make-up on one surface of a face, where touches meet it as it is posed.</summary>
public abstract class LumoMakeupControlExecutorBase
{
    private readonly Mesh? _originMesh;
    private readonly bool _ownsCollider, _bakesMesh;
    private SkinnedRenderer? _renderer;
    private MeshCollider? _collider;

    /// <param name="target">Has the surface on it or below it.</param>
    protected LumoMakeupControlExecutorBase(SceneObject target)
    {
        // What is hidden now may be painted later.
        _renderer = target.GetInChildren<SkinnedRenderer>(includeInactive: true) ?? throw new ArgumentException($"{target.Name} has no surface to paint on");
        _collider = _renderer.Object.Get<MeshCollider>();
        _ownsCollider = _collider is null;
        _collider ??= _renderer.Object.Add<MeshCollider>();
        _originMesh = _collider.Mesh;
        // Somebody else's shape stays.
        _bakesMesh = _originMesh is null || _originMesh == _renderer.Mesh;
        TakePose();
    }

    /// <summary>What touches put on.</summary>
    public LumoMakeupItemData? ItemData { get; set; }

    /// <summary>None where textures are exchanged.</summary>
    public LumoMakeupPaintKit? PaintKit { get; private protected set; }

    protected SkinnedRenderer? Renderer => _renderer;

    /// <summary>Follows the person's movement: touches then meet the surface where it is now.</summary>
    public void TakePose()
    {
        if (_bakesMesh && Alive(_collider)) _collider.TakePose();
    }

    /// <summary>Gives the surface back as it was, but for the paint.</summary>
    public virtual void Clear()
    {
        if (Alive(_collider))
        {
            _collider.Mesh = _originMesh;
            if (_ownsCollider) SceneObject.Destroy(_collider);
        }
        (_renderer, _collider) = (null, null);
    }

    public abstract void SwitchItem(LumoMakeupItemData? old, LumoMakeupItemData? item);

    /// <summary>Everywhere at once.</summary>
    public abstract void PaintDirectly();

    /// <returns>Whether the point of the screen lies on the surface.</returns>
    public abstract bool OnPaint(Vector2 screen);

    /// <returns>Whether anything was painted since the last end.</returns>
    public abstract bool OnPaintEnd();

    public void OnCategoryItemChanged(LumoMakeupItemData item)
    {
        if (ItemData == item) return;
        SwitchItem(ItemData, item);
        ItemData = item;
    }

    /// <summary>Empties the layer that is being painted.</summary>
    public void ClearPatting() => PaintKit?.ResetCurrentLayer();

    private protected bool Meet(Vector2 screen, out RayHit hit)
    {
        hit = default;
        if (Camera.Main is not { } camera || !Alive(_collider)) return false;
        TakePose();
        return _collider.Raycast(camera.ScreenToRay(screen), out hit, camera.FarPlane);
    }
}
