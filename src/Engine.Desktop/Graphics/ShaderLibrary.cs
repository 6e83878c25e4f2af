using System.Reflection;

namespace Engine.Desktop;

/// <summary>Compiles shaders by name at first use, once for stiff and once for skinned meshes.</summary>
/// <param name="isForProcessor">No graphics card draws.</param>
internal sealed class ShaderLibrary(bool isForProcessor)
{
    private const string Version = "#version 330\n";

    private readonly Dictionary<string, SurfaceShader> _stiff = [], _skinned = [];
    private readonly Dictionary<string, ShaderProgram> _pictures = [];

    public ShaderProgram Flat { get; } = new(Version + Read("triangles.vert"), Version + Read("triangles.frag"));

    /// <summary>See <see cref="SoftEdges"/>.</summary>
    public ShaderProgram Softened => field ??= new ShaderProgram(Version + Read("triangles.vert"), Version + Read("softened.frag"));

    public ShaderProgram Get(Material material, bool isSkinned)
    {
        var shaders = isSkinned ? _skinned : _stiff;
        if (!shaders.TryGetValue(material.Shader, out var shader)) shaders[material.Shader] = shader = Load(material.Shader, isSkinned);
        return shader.For(material);
    }

    private SurfaceShader Load(string name, bool isSkinned)
    {
        var code = TryRead(name + ".frag");
        if (code is null) Log.Warning($"There is no shader {name}");
        return new SurfaceShader((isSkinned ? "#define SKINNED\n" : "") + Read("mesh.vert"), SurfaceOf(code ?? Read("Toon.frag")), isForProcessor);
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
