using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Sprinkles sparkles over something worn. Each sits on a point of the moving mesh; when all have faded, the effect goes.</summary>
public sealed class LumoSkinnedMeshEffect : Component
{
    public const string TemplatePath = "Lumo_SkinnedMesh_Effect";

    private const int MaxEmitCount = 100, StarPixels = 32;

    /// <summary>From the cloth, which would cut them in half.</summary>
    private const float Distance = 0.05f;

    /// <summary>White shows on dark cloth, gold on white.</summary>
    private static readonly Color[] Colors = [Color.White, Color.Hex("#FFC24A")];

    private static readonly Curve SizeOverAge = Curve.Bloom;

    private readonly List<Particle> _particles = [];
    private readonly List<(int Point, float Size)> _places = [];
    private SkinnedRenderer _renderer = null!;
    private Vector3[] _points = [];
    private float _emitDuration = Chance.Between(2, 3);
    private float _emitInterval;

    public static LumoSkinnedMeshEffect? Create(SkinnedRenderer renderer)
    {
        var effect = LumoLoad.Instantiate<LumoSkinnedMeshEffect>(TemplatePath, renderer.Object);
        if (effect is not null) effect._renderer = renderer;
        return effect;
    }

    public override void OnFrame()
    {
        if (_renderer.Mesh is not { Points.Length: > 0 } mesh) return;
        if (_points.Length == 0) _points = new Vector3[mesh.Points.Length];
        _renderer.BakePoints(_points);
        _emitDuration -= Time.Delta;
        _emitInterval -= Time.Delta;
        if (_emitDuration > 0 && _emitInterval <= 0)
        {
            Emit(Math.Clamp((int)Chance.Between(0.01f * _points.Length, 0.025f * _points.Length), 1, MaxEmitCount));
            _emitInterval = Chance.Between(0, 1);
        }
        if (!Advance() && _emitDuration <= 0) SceneObject.Destroy(Object);
    }

    /// <summary>New ones take the places of those that have gone out.</summary>
    private void Emit(int count)
    {
        for (var i = 0; count > 0; i++)
        {
            if (i == _particles.Count)
            {
                _particles.Add(default);
                _places.Add(default);
            }
            if (_particles[i].Life > 0) continue;
            var life = Chance.Between(0.6f, 1.4f);
            _particles[i] = new Particle { StartLife = life, Life = life, Turn = Chance.Between(-180, 180) };
            _places[i] = (Chance.Next(_points.Length), Chance.Between(0.05f, 0.13f));
            count--;
        }
    }

    private bool Advance()
    {
        var isAlive = false;
        var middle = Bounds.Around(_points).Center;
        for (var i = 0; i < _particles.Count; i++)
        {
            var particle = _particles[i];
            if (particle.Life <= 0) continue;
            var shine = SizeOverAge.At(particle.Age);
            var point = _points[_places[i].Point];
            particle.Position = point + Vector3.Normalize(point - middle) * Distance;
            particle.Size = shine * _places[i].Size;
            particle.Color = Colors[i % Colors.Length].WithAlpha(shine);
            particle.Life -= Time.Delta;
            _particles[i] = particle;
            isAlive = true;
        }
        Get<ParticleSystem>()!.SetParticles(_particles);
        return isAlive;
    }

    internal static SceneObject MakeTemplate()
    {
        var effect = new SceneObject("Lumo_SkinnedMesh_Effect");
        effect.Add<ParticleSystem>(static p => (p.PlaysOnActivation, p.Texture) = (false, MakeStar()));
        effect.Add<LumoSkinnedMeshEffect>();
        return effect;
    }

    /// <summary>Four thin rays around a bright middle.</summary>
    private static Texture MakeStar()
    {
        var star = new Texture(StarPixels, StarPixels);
        for (var i = 0; i < StarPixels * StarPixels; i++)
        {
            var (x, y) = (MathF.Abs((i % StarPixels + 0.5f) * 2 / StarPixels - 1), MathF.Abs((i / StarPixels + 0.5f) * 2 / StarPixels - 1));
            var light = Math.Clamp(2.2f * (1.05f - MathF.Sqrt(x) - MathF.Sqrt(y)) + 1.2f * (0.45f - x - y), 0, 1);
            star.Pixels.AsSpan(i * 4, 3).Fill(255);
            star.Pixels[i * 4 + 3] = (byte)(light * 255);
        }
        return star;
    }
}
