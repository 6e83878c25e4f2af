using Engine;

namespace Lumora.App;

public enum QVShaderType
{
    Transparent_Non,
    Transparent_Half,
    Transparent_All,
}

public static class QVShader
{
    /// <summary>How a model lets through what is behind it; all that share its material change with it.</summary>
    public static void Set(MeshRenderer? renderer, QVShaderType type)
    {
        if (!Alive(renderer) || renderer.SharedMaterial is not { } material || !Enum.IsDefined(type)) return;
        (material.Shader, material.Queue) = type switch
        {
            QVShaderType.Transparent_Non => ("toon_transparent", 3000),
            QVShaderType.Transparent_Half => ("toon_transparent_late", 3100),
            _ => ("toon_cutout", 2450),
        };
    }
}
