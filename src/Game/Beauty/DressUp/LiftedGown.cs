using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// A gown that is held up to show shoes rises as a whole, its hem in one soft round. Gowns also follow the legs, which stay below: left to
/// them it would hang down in corners.
/// </summary>
internal sealed class LiftedGown : Component
{
    /// <summary>How much of its length the clips take from the front of a skirt that is held all the way up.</summary>
    private const float Shortest = 0.58f;

    /// <summary>Of the cloth below the hips, and how much wider it falls then.</summary>
    private const float Length = 0.73f, Width = 1.03f;

    /// <summary>Degrees by which the front is held higher.</summary>
    private const float Open = 3;

    private static readonly string[] Below = ["Skirt_Front", "Skirt_Back", "Skirt_Left", "Skirt_Right", "Shin_Left", "Shin_Right", "Foot_Left", "Foot_Right"];

    private readonly List<(SkinnedRenderer Cloth, Transform?[] Bones)> _held = [];
    private readonly List<(Transform Bone, Transform Stand, Vector3 Place)> _stands = [];
    private LumoRoleEntity _person = null!;
    private Transform? _body, _front;

    public LumoRoleEntity Person
    {
        get => _person;
        set
        {
            _person = value;
            (_body, _front) = (Bone("Body"), Bone("Skirt_Front"));
            value.Dress.OnRendererChanged += LetGo;
        }
    }

    private Transform? Bone(string name) => _person.Object.FindBelow(name)?.Transform;

    public override void OnAfterFrame()
    {
        if (_body is not { Object.IsDestroyed: false } body || _front is null) return;
        var share = Math.Clamp((1 - _front.LocalScale.Y) / Shortest, 0, 1);
        if (share < 0.001f)
        {
            LetGo();
            return;
        }
        if (_held.Count == 0) Take(body);
        var turn = Quaternion.Inverse(body.Rotation);
        var opened = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -float.DegreesToRadians(Open));
        foreach (var (bone, stand, rest) in _stands)
        {
            stand.LocalPosition = Vector3.Lerp(body.ToLocal(bone.Position), Vector3.Transform(rest * new Vector3(Width, Length, Width), opened), share);
            stand.LocalRotation = Quaternion.Slerp(turn * bone.Rotation, opened, share);
            stand.LocalScale = Vector3.Lerp(bone.LocalScale, new Vector3(Width, Length, Width), share);
        }
    }

    /// <summary>The cloth follows stands instead of bones, since the legs need theirs.</summary>
    private void Take(Transform body)
    {
        foreach (var set in _person.Dress.GetDressItemsByCategory("dress"))
            foreach (var cloth in set.ItemRenderers)
                if (cloth.Mesh is { } mesh)
                {
                    _held.Add((cloth, cloth.Bones));
                    var middle = Joint(mesh, Array.IndexOf(cloth.Bones, body));
                    cloth.Bones = [.. cloth.Bones.Select((bone, i) => bone is not null && Below.Contains(bone.Object.Name) ? StandFor(bone, Joint(mesh, i) - middle, body) : bone)];
                }
    }

    private static Vector3 Joint(Mesh mesh, int bone) => -mesh.BindPoses[bone].Translation;

    private Transform StandFor(Transform bone, Vector3 rest, Transform body)
    {
        foreach (var known in _stands)
            if (known.Bone == bone) return known.Stand;
        var stand = new SceneObject($"{bone.Object.Name} of the gown", body.Object).Transform;
        _stands.Add((bone, stand, rest));
        return stand;
    }

    private void LetGo(SkinnedRenderer renderer, bool isWorn) => LetGo();

    private void LetGo()
    {
        foreach (var (cloth, bones) in _held) cloth.Bones = bones;
        _held.Clear();
    }

    /// <summary>The person lives on.</summary>
    public override void OnDestroyed()
    {
        _person.Dress.OnRendererChanged -= LetGo;
        LetGo();
        foreach (var (_, stand, _) in _stands) SceneObject.Destroy(stand.Object);
    }
}
