using Engine;

namespace Lumora.Content;

/// <summary>A person: head and body on one skeleton, clothes that change, a face of their own, and movement.</summary>
public sealed class LumoRoleEntity : Component
{
    private readonly Dictionary<string, Transform> _bones = [];
    private readonly List<SkinnedRenderer> _face = [];
    private SkinnedRenderer? _skin;

    public LumoRoleDress Dress { get; private set; } = null!;

    public LumoRoleAnimation Animation { get; private set; } = null!;

    /// <param name="role">A name of the wardrobe's roles: "girl", "boy", "designer".</param>
    public static LumoRoleEntity Create(string role, string name, SceneObject? parent = null)
    {
        var entity = new SceneObject(name, parent).Add<LumoRoleEntity>();
        entity.Build(role);
        return entity;
    }

    private void Build(string role)
    {
        var models = LumoAssetConfigHolder.Instance.roles[role];
        var body = LumoLoad.Instantiate(models.body, Object)!;
        NoteBones(body.Transform);
        _skin = body.GetInChildren<SkinnedRenderer>();
        foreach (var part in AddModel(models.head)) _face.Add(part);
        Dress = Object.Add<LumoRoleDress>(d => d.Entity = this);
        Animation = body.Add<LumoRoleAnimation>();
    }

    private void NoteBones(Transform at)
    {
        _bones.TryAdd(at.Object.Name, at);
        for (var i = 0; i < at.ChildCount; i++) NoteBones(at.Child(i));
    }

    public Transform? GetBone(string name) => _bones.GetValueOrDefault(name);

    /// <summary>Hangs a model's skins onto this person's skeleton by the bones' names; the model's own copy of it goes.</summary>
    internal List<SkinnedRenderer> AddModel(string path)
    {
        if (LumoLoad.Instantiate(path, Object) is not { } model) return [];
        var parts = model.GetAllInChildren<SkinnedRenderer>(includeInactive: true);
        foreach (var part in parts)
        {
            part.Bones = [.. part.Bones.Select(b => b is null ? null : GetBone(b.Object.Name))];
            part.RootBone = GetBone("Root");
            part.Transform.SetParent(Transform, ReparentMode.KeepLocalValues);
        }
        SceneObject.DestroyNow(model);
        return parts;
    }

    /// <summary>One of the ten face shapes.</summary>
    public void SetFace(int index)
    {
        foreach (var part in _face)
            for (var shape = 0; shape < 10; shape++) part.SetShape(shape, shape == index ? 100 : 0);
    }

    public void SetSkin(Color color)
    {
        if (_skin is not null) _skin.Material!.Color = color;
        if (GetFacePart("Head") is { } head) head.Material!.Color = color;
    }

    /// <summary>"Head", "Eyelash", "EyeBall", "EyeBrow" or "EyeLine".</summary>
    public SkinnedRenderer? GetFacePart(string name) => _face.Find(p => p.Name == name);
}
