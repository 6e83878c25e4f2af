using System.Numerics;

namespace Engine;

/// <summary>
/// How a surface looks: a shader by name and its settings by name. A setting that the shader lacks is kept and does nothing.
/// Shaders: "Toon" (lit clay and paper), "Head", "Hair", "Cloth" (its variants), "Baked" (light is in the colours), "Flat", "Shadow".
/// </summary>
public sealed class Material(string shader) : Resource
{
    public const string MainTexture = "mainTexture", MainColor = "mainColour";

    /// <summary>Materials below this queue are solid: they hide what lies behind them and are drawn in any order.</summary>
    public const int SeeThroughQueue = 2500;

    private readonly Dictionary<string, Texture?> _textures = [];
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly HashSet<string> _switches = [];

    public string Shader { get; set; } = shader;

    /// <summary>Lower ones are drawn first: 2000 for solid things, 3000 for see-through ones.</summary>
    public int Queue { get; set; } = 2000;

    public bool IsSeeThrough => Queue >= SeeThroughQueue;

    /// <summary>Thin cloth, hair, petals: seen from both sides.</summary>
    public bool IsTwoSided { get; set; }

    /// <summary>Grows with every change, so that devices may keep what they prepared.</summary>
    public int Version { get; private set; }

    public Texture? Texture { get => GetTexture(MainTexture); set => SetTexture(MainTexture, value); }

    public Color Color { get => GetColor(MainColor); set => SetColor(MainColor, value); }

    public Texture? GetTexture(string name) => _textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture)
    {
        _textures[name] = texture;
        Version++;
    }

    /// <summary>White when it was never set.</summary>
    public Color GetColor(string name) => _values.TryGetValue(name, out var v) ? new Color(v.X, v.Y, v.Z, v.W) : Color.White;

    public void SetColor(string name, Color color) => SetVector(name, color.ToVector());

    public float GetFloat(string name) => _values.TryGetValue(name, out var v) ? v.X : 0;

    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value, 0, 0, 0));

    public void SetVector(string name, Vector4 value)
    {
        _values[name] = value;
        Version++;
    }

    public bool TryGetVector(string name, out Vector4 value) => _values.TryGetValue(name, out value);

    public bool Has(string name) => _values.ContainsKey(name) || _textures.ContainsKey(name);

    public bool IsOn(string name) => _switches.Contains(name);

    public void Switch(string name, bool on)
    {
        if (on) _switches.Add(name);
        else _switches.Remove(name);
        Version++;
    }

    internal void MakeReadyToDraw()
    {
        foreach (var texture in _textures.Values) _ = texture?.Handle;
    }

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Queue = Queue, IsTwoSided = IsTwoSided };
        foreach (var (name, texture) in _textures) copy._textures[name] = texture;
        foreach (var (name, value) in _values) copy._values[name] = value;
        copy._switches.UnionWith(_switches);
        return copy;
    }
}
