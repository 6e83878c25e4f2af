using System.Reflection;

namespace Engine.Desktop;

/// <summary>
/// Compiles shaders by name at first use, once for stiff and once for skinned meshes. People have so many small triangles that the main
/// processor needs to light only their points.
/// </summary>
/// <param name="isForProcessor">No graphics card draws, and nobody asked for the finest picture.</param>
internal sealed class ShaderLibrary(bool isForProcessor)
{
    private const string Version = "#version 330\n";

    private readonly Dictionary<string, SurfaceShader> _stiff = [], _skinned = [], _litAtPoints = [];
    private readonly Dictionary<string, ShaderProgram> _pictures = [];

    public ShaderProgram Flat { get; } = new(Version + Read("triangles.vert"), Version + Read("triangles.frag"));

    public ShaderProgram Get(Material material, bool isSkinned)
    {
        // Thin cloth has another light on its back, which only a pixel can tell.
        var isLitAtPoints = isForProcessor && isSkinned && !material.IsTwoSided;
        var shaders = isLitAtPoints ? _litAtPoints : isSkinned ? _skinned : _stiff;
        if (!shaders.TryGetValue(material.Shader, out var shader))
            shaders[material.Shader] = shader = Load(material.Shader, (isSkinned ? "#define SKINNED\n" : "") + (isLitAtPoints ? "#define LIT_AT_POINTS\n" : ""));
        return shader.For(material);
    }

    private SurfaceShader Load(string name, string switches)
    {
        var code = TryRead(name + ".frag");
        if (code is null) Log.Warning($"There is no shader {name}");
        var begin = switches + (name == "Hair" ? "#define STRANDS\n" : "") + Read("light.glsl");
        return new SurfaceShader(begin + Read("mesh.vert"), begin + SurfaceOf(code ?? Read("Toon.frag")), isForProcessor);
    }

    /// <summary>Most materials only tell their colour; those with a main of their own finish it, too.</summary>
    private static string SurfaceOf(string code) =>
        Read("surface.glsl") + code + (code.Contains("void main()", StringComparison.Ordinal) ? "" : Read("finish.glsl"));

    /// <summary>For whole finished pictures.</summary>
    public ShaderProgram GetPicture(string name)
    {
        if (_pictures.TryGetValue(name, out var program)) return program;
        return _pictures[name] = new ShaderProgram(Version + Read("whole.vert"), Version + (TryRead(name + ".frag") ?? Read("Picture.frag")));
    }

    private static string Read(string file) => TryRead(file)!;

    private static string? TryRead(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file);
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }
}
