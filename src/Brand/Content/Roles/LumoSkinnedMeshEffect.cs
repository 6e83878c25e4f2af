using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Sprinkles sparkles over something worn. Each sits on a point of the moving mesh; when all have faded, the effect goes.</summary>
public sealed class LumoSkinnedMeshEffect : Component
{
    public const string TemplatePath = "Lumo_SkinnedMesh_Effect";

    private const int StarPixels = 64;

    /// <summary>In metres; what is smaller, such as a shoe, has smaller sparkles.</summary>
    private const float UsualRadius = 0.45f;

    /// <summary>Of jewels, which sparkles would cover: they shine beside them, so far away, in metres.</summary>
    private const float JewelRadius = 0.145f, LeastAside = 0.02f, MostAside = 0.045f;

    /// <summary>Begins anew after a pause, instead of going.</summary>
    [Setting] public bool isLooped;

    /// <summary>Seconds between two bursts.</summary>
    [Setting] public float loopIntervalMin = 7, loopIntervalMax = 14;

    /// <summary>Seconds that a burst lasts.</summary>
    [Setting] public float emitDurationMin = 2, emitDurationMax = 3;

    /// <summary>Seconds between the handfuls of a burst.</summary>
    [Setting] public float emitIntervalMin, emitIntervalMax = 1;

    /// <summary>A handful, as a share of the mesh's points.</summary>
    [Setting] public float emitCountRatioMin = 0.01f, emitCountRatioMax = 0.025f;
    [Setting] public int maxEmitCount = 30;
    [Setting] public float particleLifetimeMin = 2, particleLifetimeMax = 5;
    [Setting] public float particleSizeMin = 0.1f, particleSizeMax = 0.6f;
    [Setting] public Curve particleSizeCurveOverLifetime = Curve.One;

    /// <summary>Taken in turn.</summary>
    [Setting] public Color[] particleColors = [Color.White];

    private readonly List<Particle> mParticles = [];

    /// <summary>The point of the mesh on which each particle sits, how large it gets, and where it is beside a jewel: how far off, how much higher.</summary>
    private readonly List<(int Point, float Size, float Aside, float Higher)> _places = [];
    private SkinnedRenderer? m_SkinnedRenderer;
    private Vector3[] _points = [];
    private float mLoopInterval, mEmitDuration, mEmitInterval;

    public static LumoSkinnedMeshEffect? Create(SkinnedRenderer renderer)
    {
        var effect = LumoLoad.Instantiate<LumoSkinnedMeshEffect>(TemplatePath, renderer.Object);
        effect?.SetSkinnedRenderer(renderer);
        return effect;
    }

    public void SetSkinnedRenderer(SkinnedRenderer? renderer) => m_SkinnedRenderer = renderer;

    public override void OnFirstFrame()
    {
        m_SkinnedRenderer ??= GetInParents<SkinnedRenderer>();
        Restart();
    }

    private void Restart()
    {
        mLoopInterval = Chance.Between(loopIntervalMin, loopIntervalMax);
        mEmitDuration = Chance.Between(emitDurationMin, emitDurationMax);
    }

    public override void OnFrame()
    {
        if (!Alive(m_SkinnedRenderer) || m_SkinnedRenderer.Mesh is not { Points.Length: > 0 } mesh) return;
        if (_points.Length != mesh.Points.Length) _points = new Vector3[mesh.Points.Length];
        mEmitDuration -= Time.Delta;
        if (mEmitDuration > 0 || mParticles.Exists(static p => p.Life > 0)) m_SkinnedRenderer.BakePoints(_points);
        if (mEmitDuration > 0 && (mEmitInterval -= Time.Delta) <= 0)
        {
            Emit(Math.Min(Math.Clamp((int)Chance.Between(emitCountRatioMin * _points.Length, emitCountRatioMax * _points.Length), 1, maxEmitCount), _points.Length));
            mEmitInterval = Chance.Between(emitIntervalMin, emitIntervalMax);
        }
        if (Advance() || mEmitDuration > 0) return;
        if (!isLooped) SceneObject.Destroy(Object);
        else if ((mLoopInterval -= Time.Delta) <= 0) Restart();
    }

    /// <summary>New ones take the places of those that have gone out.</summary>
    private void Emit(int count)
    {
        for (var i = 0; count > 0; i++)
        {
            if (i == mParticles.Count)
            {
                mParticles.Add(default);
                _places.Add(default);
            }
            if (mParticles[i].Life > 0) continue;
            var life = Chance.Between(particleLifetimeMin, particleLifetimeMax);
            mParticles[i] = new Particle { StartLife = life, Life = life, Turn = Chance.Between(-180, 180) };
            _places[i] = (Chance.Next(_points.Length), Chance.Between(particleSizeMin, particleSizeMax), Chance.Between(LeastAside, MostAside), Chance.Between(-1, 1));
            count--;
        }
    }

    private bool Advance()
    {
        var isAlive = false;
        var cloth = Bounds.Around(_points);
        var scale = Math.Min(1, cloth.Radius / UsualRadius);
        // All shine before it, where they are seen: cloth and floor would cut them in half.
        var eye = Camera.Main is { } camera ? Transform.ToLocal(camera.Transform.Position) : cloth.Center;
        var nearer = eye == cloth.Center ? 0 : Math.Min(0.5f, cloth.Radius / Vector3.Distance(cloth.Center, eye));
        for (var i = 0; i < mParticles.Count; i++)
        {
            var particle = mParticles[i];
            if (particle.Life <= 0) continue;
            var shine = particleSizeCurveOverLifetime.At(particle.Age);
            var place = _points[_places[i].Point];
            if (cloth.Radius < JewelRadius) place += Vector3.Normalize(place - cloth.Center + Vector3.UnitY * (_places[i].Higher * cloth.Radius)) * _places[i].Aside;
            particle.Position = Vector3.Lerp(place, eye, nearer);
            particle.Size = shine * _places[i].Size * scale * (1 - nearer);
            particle.Color = particleColors[i % particleColors.Length].WithAlpha(shine);
            particle.Life -= Time.Delta;
            mParticles[i] = particle;
            isAlive = true;
        }
        Get<ParticleSystem>()?.SetParticles(mParticles);
        return isAlive;
    }

    internal static SceneObject MakeTemplate()
    {
        var effect = new SceneObject("Lumo_SkinnedMesh_Effect");
        effect.Add<ParticleSystem>(static p => (p.PlaysOnActivation, p.Texture) = (false, MakeStar()));
        effect.Add<LumoSkinnedMeshEffect>(static e =>
        {
            (e.particleLifetimeMin, e.particleLifetimeMax, e.particleSizeMin, e.particleSizeMax) = (0.6f, 1.4f, 0.05f, 0.13f);
            // What is new stays in sight.
            e.maxEmitCount = 8;
            e.particleSizeCurveOverLifetime = Curve.Bloom;
            // White shows on dark cloth, gold on white.
            e.particleColors = [Color.White, Color.Hex("#FFC24A")];
        });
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
