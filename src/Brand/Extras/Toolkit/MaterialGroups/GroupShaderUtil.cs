/*
 * Names the shader settings and keywords of character materials in one place, and sets a material
 * up for one of three ways of drawing. The property groups tie a main setting to the settings that
 * matter while a keyword is on; GetEnabledSubNames asks a material for its keywords and answers
 * with those names, or null. SetupMaterialWithRenderingMode goes the other way and writes to the
 * material. Both meet in the alpha test keyword: switching to Cutout turns on the group that holds
 * _Cutoff. Nothing here keeps state of its own besides these fixed tables.
 */
using Engine;

namespace Lumora.App.MaterialGroups;

public enum GroupShaderRenderingMode
{
    Opaque,
    Cutout,
    Transparent,
}

public enum GroupShaderDiscolorMode
{
    None,
    HslBlend,
    HueReplace,
}

/// <summary>The settings and switches of the materials that characters wear, by their names.</summary>
public static class GroupShaderUtil
{
    public const string
        MainTexture = Material.MainTexture, MainColour = Material.MainColor,
        ColorFactor = "_ColorFactor", Mode = "_Mode", PropertyFactorTex = "_PropertyFactorTex",
        DecalLayer1Uv2On = "_DECAL_LAYER_1_UV2_ON", DecalLayer2Uv2On = "_DECAL_LAYER_2_UV2_ON", DecalLayer3Uv2On = "_DECAL_LAYER_3_UV2_ON";

    private const string AlphaTestOn = "_ALPHATEST_ON", AlphaBlendOn = "_ALPHABLEND_ON";
    private const string _srcBlend = "_SrcBlend", _dstBlend = "_DstBlend", _zWrite = "_ZWrite";

    /// <summary>
    /// Ordered by layer, two names each, because the decal groups below cut it by position. It must
    /// stay declared above them: static fields are filled in the order of the text, and slicing it
    /// while still null would throw.
    /// </summary>
    private static readonly string[] Decals = ["_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2", "_DecalTex3", "_DecalTex3UV2"];

    /// <summary>
    /// The alpha test has an empty main name, so only its keyword tells whether it is on.
    /// </summary>
    public static readonly GroupTogglePropertyGroup
        AlphaTestPropertyGroup = Toggle("", AlphaTestOn, "_Cutoff"),
        SpecularPropertyGroup = Toggle("_Specular", "_SPECULAR_ON", "_SpecColor", "_Shininess"),
        ReflectionPropertyGroup = Toggle("_Reflection", "_REFLECTION_ON", "_ReflectColor", "_ReflectCube"),
        RimWrapPropertyGroup = Toggle("_RimWrap", "_RIM_WRAP_ON", "_RimColor", "_RimPower", "_WrapPower", "_LightPower"),
        NormalmapPropertyGroup = Toggle("_Normalmap", "_NORMALMAP_ON", "_BumpMap"),
        ToonmapPropertyGroup = Toggle("_Toonmap", "_TOONMAP_ON", "_ToonCube"),
        BottomLayerPropertyGroup = Toggle("_BottomLayer", "_BOTTOM_LAYER_ON", "_BottomTex");

    /// <summary>
    /// The order of entries decides when several keywords are on, since the first match wins. With
    /// _DECAL_LAYER_1 and _DECAL_LAYER_3 both on, only the first two decal names come back. Each
    /// decal layer includes those before it: 2, 4, then 6 names.
    /// </summary>
    public static readonly GroupKeywordPropertyGroup
        DiscolorPropertyGroup = new()
        {
            MainName = "_Discolor",
            SubNames = new()
            {
                ["_DISCOLOR_HSL_BLEND"] = ["_Hue", "_Saturation", "_Lightness", "_MixingFactor"],
                ["_DISCOLOR_HUE_REPLACE"] = ["_HueColor", "_SaturMin", "_SaturRatio", "_SaturAdd", "_LightMax", "_LightRatio", "_LightAdd"],
            },
        },
        DecalLayerPropertyGroup = new()
        {
            MainName = "_Decal",
            SubNames = new() { ["_DECAL_LAYER_1"] = Decals[..2], ["_DECAL_LAYER_2"] = Decals[..4], ["_DECAL_LAYER_3"] = Decals },
        };

    /// <summary>Makes a material solid, cut out by its alpha, or see-through.</summary>
    /// <param name="material">To change.</param>
    /// <param name="mode">How it lets through what is behind it.</param>
    /// <param name="resetQueue">Gives it the mode's place in the order of drawing, too.</param>
    public static void SetupMaterialWithRenderingMode(Material material, GroupShaderRenderingMode mode, bool resetQueue)
    {
        // Blending by alpha (5 and 10) instead of replacing (1 and 0), as the shaders number them.
        var isTransparent = mode == GroupShaderRenderingMode.Transparent;
        material.SetFloat(_srcBlend, isTransparent ? 5 : 1);
        material.SetFloat(_dstBlend, isTransparent ? 10 : 0);
        // See-through surfaces leave the depth buffer alone, so that they don't hide what is drawn
        // later behind them.
        material.SetFloat(_zWrite, isTransparent ? 0 : 1);
        // Both keywords are written on each call, so the one from an earlier mode is cleared;
        // Opaque leaves both off.
        material.Switch(AlphaTestOn, mode == GroupShaderRenderingMode.Cutout);
        material.Switch(AlphaBlendOn, isTransparent);
        // Lower queues are drawn first: solid, then cut out, then see-through over both. Without
        // the reset, a queue chosen elsewhere survives the change of mode.
        if (resetQueue) material.Queue = mode switch { GroupShaderRenderingMode.Cutout => 2450, GroupShaderRenderingMode.Transparent => 3000, _ => 2000 };
    }

    private static GroupTogglePropertyGroup Toggle(string mainName, string keyword, params string[] names) =>
        new() { MainName = mainName, MainKeyword = keyword, SubNames = names };
}
