using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Turns a model file into a template: an object for each node, with a renderer where the node has a mesh.</summary>
internal static class ModelFile
{
    /// <summary>By file. Whoever asks for one ahead also reads it.</summary>
    private static readonly ConcurrentDictionary<string, Task<ModelMeshes>> Ahead = [];

    public static SceneObject Read(string file, string path)
    {
        var meshes = Ahead.TryRemove(file, out var ahead) ? ahead.GetAwaiter().GetResult() : new ModelMeshes(new GltfFile(Resources.ReadFile(file)));
        using var gltf = meshes.File;
        return Recipes.Aside(() => Build(gltf, meshes, path[(path.LastIndexOf('/') + 1)..]));
    }

    /// <summary>Most of the work is in the meshes, which need nothing of the engine.</summary>
    public static void ReadAhead(string file) => Ahead.GetOrAdd(file, static file => Task.Run(() =>
    {
        var meshes = new ModelMeshes(new GltfFile(Resources.ReadFile(file)));
        foreach (var node in meshes.File.All("nodes"))
            if (GltfFile.Int(node, "mesh", -1) is >= 0 and var index) meshes.Get(index, GltfFile.Int(node, "skin", -1));
        return meshes;
    }));

    public static void Reset() => Ahead.Clear();

    private static SceneObject Build(GltfFile file, ModelMeshes meshes, string name)
    {
        JsonElement[] nodes = [.. file.All("nodes")];
        var objects = Array.ConvertAll(nodes, Place);
        var root = new SceneObject(name);
        var hasParent = new bool[nodes.Length];
        for (var i = 0; i < nodes.Length; i++)
            if (nodes[i].TryGetProperty("children", out var children))
                foreach (var child in children.EnumerateArray())
                {
                    hasParent[child.GetInt32()] = true;
                    objects[child.GetInt32()].Transform.SetParent(objects[i].Transform, ReparentMode.KeepLocalValues);
                }
        for (var i = 0; i < nodes.Length; i++)
            if (!hasParent[i]) objects[i].Transform.SetParent(root.Transform, ReparentMode.KeepLocalValues);
        AddRenderers(file, meshes, nodes, objects);
        foreach (var mesh in meshes.Made) mesh.Model = root;
        if (file.Root.GetProperty("asset").TryGetProperty("extras", out var notes)) ModelNotes.AddTo(root, notes);
        return root;
    }

    private static SceneObject Place(JsonElement node)
    {
        var o = new SceneObject(GltfFile.Text(node, "name"));
        if (GltfFile.Numbers(node, "matrix") is { } m && Matrix4x4.Decompose(GltfFile.Matrix(m), out var size, out var turn, out var place))
            (o.Transform.LocalScale, o.Transform.LocalRotation, o.Transform.LocalPosition) = (size, turn, place);
        if (GltfFile.Numbers(node, "translation") is { } t) o.Transform.LocalPosition = new Vector3(t[0], t[1], t[2]);
        if (GltfFile.Numbers(node, "rotation") is { } r) o.Transform.LocalRotation = new Quaternion(r[0], r[1], r[2], r[3]);
        if (GltfFile.Numbers(node, "scale") is { } s) o.Transform.LocalScale = new Vector3(s[0], s[1], s[2]);
        return o;
    }

    private static void AddRenderers(GltfFile file, ModelMeshes meshes, JsonElement[] nodes, SceneObject[] objects)
    {
        var materials = new ModelMaterials(file);
        for (var i = 0; i < nodes.Length; i++)
        {
            var index = GltfFile.Int(nodes[i], "mesh", -1);
            if (index < 0) continue;
            var skin = GltfFile.Int(nodes[i], "skin", -1);
            var mesh = meshes.Get(index, skin);
            Material?[] looks = [.. file.At("meshes", index).GetProperty("primitives").EnumerateArray()
                .Select(p => materials.Get(GltfFile.Int(p, "material", -1), objects[i].Name, skin >= 0))];
            if (skin < 0) objects[i].Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (mesh, looks));
            else
            {
                Transform[] bones = [.. file.At("skins", skin).GetProperty("joints").EnumerateArray().Select(j => objects[j.GetInt32()].Transform)];
                objects[i].Add<SkinnedRenderer>(r => (r.Mesh, r.SharedMaterials, r.Bones, r.RootBone) = (mesh, looks, bones, bones[0]));
            }
        }
    }
}
