using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Sparkles, steam, water, petals. Plays by itself from its <see cref="Emitter"/>, or shows the list given by <see cref="SetParticles"/>.
/// Below a canvas it is drawn over the interface.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    private readonly List<Particle> _particles = [];
    private readonly ParticleShape _shape = new();
    private double _time;
    private float _due;
    private bool _isManual, _isOnCanvas;

    [Setting] public EmitterSettings Emitter { get; set; } = new();

    [Setting] public bool PlaysOnActivation { get; set; } = true;

    /// <summary>The picture; a sheet of pictures when there are columns and rows. None for soft round specks.</summary>
    [Setting] public Texture? Texture { get; set; }

    [Setting] public int SheetColumns { get; set; } = 1;

    [Setting] public int SheetRows { get; set; } = 1;

    /// <summary>Seen whole, whatever stands before it.</summary>
    [Setting] public bool IsInFront { get; set; }

    /// <summary>As that of a material: higher ones are drawn over shadows.</summary>
    [Setting] public int Queue { get; set; } = 3000;

    public bool IsEmitting { get; private set; }

    /// <summary>Still emitting, or particles are left.</summary>
    public bool IsAlive => IsEmitting || _particles.Count > 0;

    public int Count => _particles.Count;

    /// <summary>Raised once a frame for each collider that particles have met, with their points. The list is used again afterwards.</summary>
    public event Action<Collider, IReadOnlyList<Vector3>>? Hit;

    /// <summary>Starts anew, with all systems below it.</summary>
    public void Play()
    {
        (_time, _due, IsEmitting, _isManual) = (0, 0, true, false);
        Emit(Emitter.Burst);
        foreach (var other in Object.GetAllInChildren<ParticleSystem>())
            if (other != this && other.Object.Parent?.GetInParents<ParticleSystem>() == this) other.Play();
    }

    /// <summary>Emits nothing more; what is there lives on.</summary>
    public void Stop()
    {
        IsEmitting = false;
        foreach (var other in Object.GetAllInChildren<ParticleSystem>()) other.IsEmitting = false;
    }

    public void Clear() => _particles.Clear();

    public void Emit(int count)
    {
        for (var i = 0; i < count && _particles.Count < Emitter.MaxCount; i++) _particles.Add(ParticleBirth.Make(Emitter, Transform));
    }

    /// <summary>This one, which from then on moves as the others do.</summary>
    public void Emit(Particle particle) => _particles.Add(particle);

    /// <summary>From now on shows these and moves nothing by itself.</summary>
    public void SetParticles(List<Particle> particles)
    {
        (_isManual, IsEmitting) = (true, false);
        _particles.Clear();
        foreach (var particle in particles)
            if (particle.Life > 0) _particles.Add(particle);
    }

    public override void OnActivated()
    {
        base.OnActivated();
        _isOnCanvas = Object.GetInParents<Canvas>() is { } canvas && !Alive(canvas.Camera);
        if (PlaysOnActivation) Play();
    }

    public override void OnFrame()
    {
        if (_isManual) return;
        if (IsEmitting) Run(Time.Delta);
        if (_particles.Count == 0) return;
        ParticleMoves.Advance(_particles, Emitter, Time.Delta);
        if (Emitter.Collides && Hit is not null) ParticleHits.Find(_particles, Emitter.LeavesBehind ? null : Transform, Time.Delta, Hit);
    }

    private void Run(float delta)
    {
        _time += delta;
        _due += Emitter.Rate * delta;
        Emit((int)_due);
        _due -= (int)_due;
        if (_time < Emitter.Duration) return;
        if (!Emitter.Loops) IsEmitting = false;
        else
        {
            _time -= Emitter.Duration;
            Emit(Emitter.Burst);
        }
    }

    internal override Mesh? MeshToDraw => null;

    internal override bool DrawsItself => _particles.Count > 0;

    internal override int SelfDrawnQueue => Queue;

    internal override bool IsOverlay => _isOnCanvas;

    internal override (Vector3 Center, float Radius) Extent => (Transform.Position, float.PositiveInfinity);

    internal override void DrawFor(in Matrix4x4 view, Vector3 right, Vector3 up) =>
        _shape.Draw(CollectionsMarshal.AsSpan(_particles), this, view, right, up);
}
