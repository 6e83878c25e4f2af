using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// A compiled shader. Uniforms whose names begin with "scene" belong to the engine; all others are settings of materials, with their
/// default behind the "=", and "// clear" behind textures that are see-through when missing.
/// </summary>
internal sealed unsafe partial class ShaderProgram
{
    private readonly List<ShaderSetting> _settings = [];
    private readonly List<ShaderPicture> _pictures = [];
    private readonly int _view, _world, _pose, _eye, _sun, _sunColour, _sky, _ground, _rim, _front;
    private bool _isMirrored;

    public ShaderProgram(string vertexCode, string fragmentCode)
    {
        fixed (byte* vertex = Encoding.UTF8.GetBytes(vertexCode + "\0"))
        fixed (byte* fragment = Encoding.UTF8.GetBytes(fragmentCode + "\0"))
            Id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        _view = Uniforms.Find(Id, "sceneView");
        _world = Uniforms.Find(Id, "sceneWorld");
        _pose = Uniforms.Find(Id, "scenePose");
        _eye = Uniforms.Find(Id, "sceneEye");
        _sun = Uniforms.Find(Id, "sceneSun");
        _sunColour = Uniforms.Find(Id, "sceneSunColour");
        _sky = Uniforms.Find(Id, "sceneSky");
        _ground = Uniforms.Find(Id, "sceneGround");
        _rim = Uniforms.Find(Id, "sceneRim");
        _front = Uniforms.Find(Id, "sceneFront");
        FindSettings(vertexCode + fragmentCode);
    }

    public uint Id { get; }

    /// <summary>The pass whose camera and light this program knows.</summary>
    public int Pass { get; set; } = -1;

    [GeneratedRegex(@"^uniform (sampler2D|vec4|float) (?!scene)(\w+)(?: = ([^;]+))?;(.*)$", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    private void FindSettings(string code)
    {
        Rlgl.EnableShader(Id);
        foreach (Match match in Declaration().Matches(code))
        {
            var (kind, name) = (match.Groups[1].Value, match.Groups[2].Value);
            var location = Uniforms.Find(Id, name);
            if (location < 0) continue;
            if (kind == "sampler2D")
            {
                Uniforms.Set(location, _pictures.Count);
                _pictures.Add(new ShaderPicture(name, _pictures.Count, match.Groups[4].Value.Contains("clear", StringComparison.Ordinal)));
            }
            else _settings.Add(new ShaderSetting(name, location, DefaultOf(match.Groups[3].Value), kind == "float"));
        }
    }

    private static Vector4 DefaultOf(string text)
    {
        if (text.Length == 0) return Vector4.One;
        var number = float.Parse(text.Replace("vec4(", "", StringComparison.Ordinal).TrimEnd(')'), CultureInfo.InvariantCulture);
        return new Vector4(number);
    }

    public void SetPass(in DrawPass pass)
    {
        Uniforms.Set(_view, pass.View);
        if (_eye < 0) return;
        Uniforms.Set(_eye, pass.Eye);
        Uniforms.Set(_sun, Vector3.Normalize(pass.Light.Direction));
        Uniforms.Set(_sunColour, pass.Light.Sun);
        Uniforms.Set(_sky, pass.Light.Sky);
        Uniforms.Set(_ground, pass.Light.Ground);
        Uniforms.Set(_rim, pass.Light.Rim);
    }

    public void SetView(in Matrix4x4 view) => Uniforms.Set(_view, view);

    public void SetPlace(in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones, bool isMirrored)
    {
        if (_front >= 0 && _isMirrored != isMirrored) Uniforms.Set(_front, (_isMirrored = isMirrored) ? -1f : 1f);
        if (bones.IsEmpty) Uniforms.Set(_world, world);
        else Uniforms.SetPose(_pose, bones);
    }

    /// <summary>Everything but the textures; without a material the defaults.</summary>
    public void SetValues(Material? material)
    {
        foreach (var setting in _settings)
        {
            if (material is null || !material.TryGetVector(setting.Name, out var value)) value = setting.Default;
            if (setting.IsFloat) Uniforms.Set(setting.Location, value.X);
            else Uniforms.Set(setting.Location, value);
        }
    }

    public void SetMaterial(Material material, uint white, uint clear)
    {
        SetValues(material);
        // Making a texture unbinds another one, so all are made before the first is bound.
        foreach (var picture in _pictures) _ = material.GetTexture(picture.Name)?.Handle;
        foreach (var picture in _pictures)
        {
            var texture = material.GetTexture(picture.Name)?.Handle ?? 0;
            Rlgl.ActiveTextureSlot(picture.Slot);
            Rlgl.EnableTexture(texture != 0 ? (uint)texture : picture.IsClear ? clear : white);
        }
        Rlgl.ActiveTextureSlot(0);
    }
}
