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
        var about = index >= 0 ? file.At("materials", index) : default;
        var shader = ShaderFor(about, meshName, isSkinned);
        if (_made.TryGetValue((index, shader), out var known)) return known;
        var material = new Material(shader);
        _made.Add((index, shader), material);
        if (index < 0) return material;
        material.Name = GltfFile.Text(about, "name");
        material.IsTwoSided = GltfFile.Flag(about, "doubleSided");
        if (GltfFile.Text(about, "alphaMode") == "BLEND") material.Queue = 3000;
        if (about.TryGetProperty("pbrMetallicRoughness", out var surface)) Paint(material, surface);
        if (about.TryGetProperty("extras", out var extras) && extras.TryGetProperty("tone", out var tone)) SetTone(material, tone);
        return material;
    }

    private static string ShaderFor(JsonElement about, string meshName, bool isSkinned)
    {
        if (about.ValueKind == JsonValueKind.Object && about.TryGetProperty("extras", out var extras) && GltfFile.Text(extras, "shader") is { Length: > 0 } named) return named;
        if (!isSkinned) return "Baked";
        return meshName is "Head" or "Hair" ? meshName : "Toon";
    }

    private void Paint(Material material, JsonElement surface)
    {
        if (GltfFile.Numbers(surface, "baseColorFactor") is { } c) material.Color = new Color(OnScreen(c[0]), OnScreen(c[1]), OnScreen(c[2]), c[3]);
        if (surface.TryGetProperty("baseColorTexture", out var texture)) material.Texture = TextureAt(GltfFile.Int(texture, "index"));
    }

    /// <summary>The file tells amounts of light, the engine colours as the screen shows them; the shaders square them again.</summary>
    private static float OnScreen(float light) => MathF.Sqrt(light);

    private static void SetTone(Material material, JsonElement tone)
    {
        if (GltfFile.Numbers(tone, "reference") is not { } reference || GltfFile.Numbers(tone, "light") is not { } light) return;
        material.Color = new Color(reference[0], reference[1], reference[2]);
        material.SetVector("_ToneReference", new Vector4(reference[0], reference[1], reference[2], 1));
        material.SetVector("_ToneLight", new Vector4(light[0], light[1], light[2], tone.GetProperty("power").GetSingle()));
    }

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
