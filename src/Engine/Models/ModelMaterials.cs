using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Makes the materials of a model file. The shader is named by the material's extras ("shader"); otherwise skinned meshes are lit
/// (the meshes "Head" and "Hair" with the shader of their name, others with "Toon"), and everything else is baked.
/// </summary>
internal sealed class ModelMaterials(GltfFile file)
{
    private readonly Dictionary<(int, string), Material> _made = [];
    private readonly Dictionary<int, Texture> _textures = [];

    public Material Get(int index, string meshName, bool isSkinned)
    {
        var about = About(file, index);
        var shader = ShaderFor(file, index, meshName, isSkinned);
        if (_made.TryGetValue((index, shader), out var known)) return known;
        var material = new Material(shader);
        _made.Add((index, shader), material);
        if (index < 0) return material;
        material.Name = GltfFile.Text(about, "name");
        material.IsTwoSided = GltfFile.Flag(about, "doubleSided");
        if (GltfFile.Text(about, "alphaMode") == "BLEND") material.Queue = 3000;
        if (about.TryGetProperty("pbrMetallicRoughness", out var surface)) Paint(material, surface);
        if (about.TryGetProperty("extras", out var extras) && GltfFile.Flag(extras, "yields")) material.SetFloat("_Yields", 1);
        if (isSkinned && shader is "Toon" or "Skin") material.SetVector("_Hands", Hands());
        return material;
    }

    /// <summary>Which bones lay a soft shadow on what they touch: the left hand, the right one; nothing for whoever has none.</summary>
    private Vector4 Hands()
    {
        List<string> names = [.. file.At("skins", 0).GetProperty("joints").EnumerateArray().Select(j => GltfFile.Text(file.At("nodes", j.GetInt32()), "name"))];
        var (left, right) = (names.IndexOf("Hand_Left"), names.IndexOf("Hand_Right"));
        return left > 0 && right > 0 ? new Vector4(left, right, 0, 0) : Vector4.Zero;
    }

    private static JsonElement About(GltfFile file, int index) => index >= 0 ? file.At("materials", index) : default;

    public static string ShaderFor(GltfFile file, int index, string meshName, bool isSkinned)
    {
        var about = About(file, index);
        if (about.ValueKind == JsonValueKind.Object && about.TryGetProperty("extras", out var extras) && GltfFile.Text(extras, "shader") is { Length: > 0 } named) return named;
        if (!isSkinned) return "Baked";
        return meshName is "Head" or "Hair" ? meshName : "Toon";
    }

    private void Paint(Material material, JsonElement surface)
    {
        if (GltfFile.Numbers(surface, "baseColorFactor") is { } c) material.Color = new Color(OnScreen(c[0]), OnScreen(c[1]), OnScreen(c[2]), c[3]);
        if (material.Shader == "Hair" && surface.TryGetProperty("roughnessFactor", out var roughness)) material.SetFloat("_Roughness", roughness.GetSingle());
        if (surface.TryGetProperty("baseColorTexture", out var texture)) material.Texture = TextureAt(GltfFile.Int(texture, "index"));
    }

    /// <summary>The file tells amounts of light, the engine colours as the screen shows them; the shaders square them again.</summary>
    private static float OnScreen(float light) => MathF.Sqrt(light);

    private Texture TextureAt(int index)
    {
        var image = GltfFile.Int(file.At("textures", index), "source");
        if (_textures.TryGetValue(image, out var known)) return known;
        var about = file.At("images", image);
        var texture = PictureFile.Open(file.ViewBytes(GltfFile.Int(about, "bufferView")), isRepeating: true);
        texture.Name = GltfFile.Text(about, "name");
        return _textures[image] = texture;
    }
}
