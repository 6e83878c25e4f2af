/*
 * Builds one shared table of hair colours and writes a chosen one into the shader properties of a
 * hair material. Callers pass a number that counts from 1: GetPaintData turns it into an entry or
 * null, HairOf finds the worn renderer, and Dye sets the values. The first entry, the natural
 * colour, doesn't reach Dye from here: worn hair only has its hue's alpha cleared, hair below a
 * hat is left alone.
 */
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>All hair colours, and how hair takes them. The first one is everybody's own.</summary>
public sealed class HairColorData
{
    private static HairColorData? _instance;

    private HairColorData()
    {
        // A hue's place plus 1 is its colour's number, and ParticleColors keeps the same order: 36
        // stands fourth, so it is number 4. An entry put in between would shift the numbers that
        // the Fix calls below rely on.
        float[] hues = [0, 11, 26, 36, 80, 98, 118, 172, 192, 214, 234, 259, 271, 291, 316, 333, 348, 58, 241, 20, 21];
        paintingDatas = [.. hues.Select(static (hue, i) => new HairPaintingData { replaceHue = i > 0, hue = hue, index = i + 1 })];
        Fix(4, new(1.1f, 1, -0.2f), new(0.4f, 0.94f, 0)); // Gold.
        Fix(19, new(1.1f, 0.06f, 0.01f), new(0.9f, 0.9f, 0.1f)); // Silver.
        Fix(20, new(1.1f, 1, 0.01f), new(0.1f, 0.5f, 0)); // Dark brown.
        Fix(21, new(1.1f, 0.01f, 0.01f), new(0.01f, 0.5f, -0.26f)); // Black.
    }

    public static HairColorData Instance => _instance ??= new HairColorData();

    public List<HairPaintingData> paintingDatas { get; }

    /// <summary>Of the sparkles that go with each colour.</summary>
    public string[] ParticleColors { get; } =
    [
        "973D00", "CD2A06", "8A5500", "816131", "5B7F13", "166E1B", "0CD606", "06D1B7", "065F76", "0250BC", "081ACF",
        "4603CF", "501BF4", "C90DE7", "790759", "BF1038", "DD072E", "d9d636", "cac9de", "491800", "000000",
    ];

    private void Fix(int index, Vector3 saturation, Vector3 light) =>
        (paintingDatas[index - 1].saturationFix, paintingDatas[index - 1].lightFix) = (saturation, light);

    /// <summary>None for a number that no colour has.</summary>
    public HairPaintingData? GetPaintData(int texture_index) => texture_index < 1 || texture_index > paintingDatas.Count ? null : paintingDatas[texture_index - 1];

    public void SetHairMaterial(LumoRoleEntity role, int index)
    {
        if (HairOf(role, "hair") is not { } hair || GetPaintData(index) is not { } color) return;
        // Going back to number 1 leaves the saturation and light values of an earlier dye on the
        // material.
        if (color.index > 1) SetHairMaterial(hair, color);
        else if (hair.Material is { } material) material.SetColor("_Hue", material.GetColor("_Hue").WithAlpha(0));
    }

    /// <summary>For the hair that shows below a hat; the first colour changes nothing.</summary>
    public void SetHatHairMaterial(LumoRoleEntity role, int index)
    {
        if (HairOf(role, "hair_hat") is { } hair) SetHairMaterial(hair, GetPaintData(index));
    }

    public static void SetHairMaterial(Renderer renderer, HairPaintingData? data)
    {
        // The pattern turns away null too, so GetPaintData's result can be passed in unchecked.
        if (data is { index: > 1 } && renderer.Material is { } material) Dye(material, data, 1);
    }

    /// <param name="material">Of hair.</param>
    /// <param name="data">The colour.</param>
    /// <param name="strength">Saturation and value of the hue.</param>
    internal static void Dye(Material material, HairPaintingData data, float strength)
    {
        // Scales 0 to 359 to 0 to 1: hue 36 becomes about 0.1.
        material.SetColor("_Hue", LumoColorConvert.Hsv2Rgb(new Vector3(data.hue / 359, strength, strength)));
        // X is a lower bound for saturation but an upper bound for light.
        var (saturation, light) = (data.saturationFix, data.lightFix);
        material.SetFloat("_SaturMin", saturation.X);
        material.SetFloat("_SaturRatio", saturation.Y);
        material.SetFloat("_SaturAdd", saturation.Z);
        material.SetFloat("_LightMax", light.X);
        material.SetFloat("_LightRatio", light.Y);
        material.SetFloat("_LightAdd", light.Z);
    }

    /// <summary>
    /// Null if nothing of the category is worn or its first item has no renderer.
    /// </summary>
    internal static SkinnedRenderer? HairOf(LumoRoleEntity role, string category) =>
        role.Dress.GetDressItemsByCategory(category).FirstOrDefault()?.ItemRenderers.FirstOrDefault();
}
