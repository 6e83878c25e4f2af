using System.Text.RegularExpressions;

namespace Engine.Desktop;

/// <summary>
/// A shader of materials. To look up a picture is much work for the main processor, so that materials without one that the shader calls
/// optional get a program without it there. A graphics card needs only one program.
/// </summary>
internal sealed partial class SurfaceShader
{
    private const string Version = "#version 330\n";

    private readonly string _vertexCode, _surfaceCode;
    private readonly (string Name, bool IsClear)[] _optional;
    private readonly ShaderProgram?[] _programs;

    public SurfaceShader(string vertexCode, string surfaceCode, bool isForProcessor)
    {
        (_vertexCode, _surfaceCode) = (Version + vertexCode, surfaceCode);
        _optional = isForProcessor ? [.. Optional().Matches(surfaceCode).Select(static m => (m.Groups[1].Value, m.Groups[2].Success))] : [];
        _programs = new ShaderProgram?[1 << _optional.Length];
    }

    [GeneratedRegex(@"^uniform sampler2D (\w+); +// (clear, )?optional", RegexOptions.Multiline)]
    private static partial Regex Optional();

    public ShaderProgram For(Material material)
    {
        var missing = 0;
        for (var i = 0; i < _optional.Length; i++)
            if (material.GetTexture(_optional[i].Name) is null) missing |= 1 << i;
        return _programs[missing] ??= new ShaderProgram(_vertexCode, Version + Without(missing));
    }

    private string Without(int missing)
    {
        if (missing == 0) return _surfaceCode;
        var code = _surfaceCode;
        for (var i = 0; i < _optional.Length; i++)
            if ((missing >> i & 1) != 0) code = code.Replace($"texture({_optional[i].Name},", _optional[i].IsClear ? "clearAt(" : "whiteAt(", StringComparison.Ordinal);
        return "vec4 clearAt(vec2 at) { return vec4(0.0); }\nvec4 whiteAt(vec2 at) { return vec4(1.0); }\n" + code;
    }
}
