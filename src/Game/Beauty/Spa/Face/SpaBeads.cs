using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Beads of water on a face: each waits, runs a little way down the skin, waits again, and dries or falls from the chin.</summary>
public sealed class SpaBeads : Component
{
    private const int Most = 16;

    /// <summary>Metres: between two beads, on the way of one run, and from edge to edge.</summary>
    private const float Apart = 0.02f, Way = 0.022f, Least = 0.009f, Largest = 0.015f;

    private const float RunSeconds = 0.35f, FallSeconds = 0.4f, GrowSeconds = 0.15f, Height = 0.006f;

    /// <summary>Skin is soon dry again.</summary>
    private const float Seconds = 1.8f, FadeSeconds = 0.4f;

    /// <summary>Half the width and height of an open eye, in metres: a bead on its lid would hang before it.</summary>
    private static readonly Vector2 EyeSize = new(0.037f, 0.034f);

    private readonly List<Bead> _beads = new(Most);
    private readonly List<Particle> _shown = new(Most);
    private ParticleSystem _drawn = null!;
    private SpaCharacterControl _character = null!;

    /// <param name="head">The bone that carries them.</param>
    /// <param name="character">Whose it is.</param>
    public static SpaBeads Make(SceneObject head, SpaCharacterControl character)
    {
        var beads = new SceneObject("Beads", head) { Layer = head.Layer };
        var drawn = SpaEffects.Add(beads, "water", new EmitterSettings { AlphaOverAge = Curve.One });
        drawn.SortOrder = SpaEffects.OnSkin;
        return beads.Add<SpaBeads>(b => (b._drawn, b._character) = (drawn, character));
    }

    /// <summary>A drop has met the face there.</summary>
    public void Add(Vector3 place)
    {
        if (_beads.Count == Most) return;
        var point = Transform.ToLocal(place);
        if (IsOnEye(point)) return;
        foreach (var bead in _beads)
            if (Vector3.Distance(bead.Place, point) < Apart) return;
        _beads.Add(new Bead { Place = point, From = point, To = point, Size = Chance.Between(Least, Largest), Wait = Chance.Between(0.2f, 0.7f) });
    }

    public void Clear()
    {
        _beads.Clear();
        _drawn.Clear();
    }

    public override void OnFrame()
    {
        if (_beads.Count == 0) return;
        _shown.Clear();
        for (var i = _beads.Count - 1; i >= 0; i--)
        {
            var bead = _beads[i];
            bead.Age += Time.Delta;
            if (Move(ref bead))
            {
                _beads[i] = bead;
                _shown.Add(bead.Look);
            }
            else _beads.RemoveAt(i);
        }
        _drawn.SetParticles(_shown);
    }

    /// <summary>False once it has fallen or dried.</summary>
    private bool Move(ref Bead bead)
    {
        if (bead.Age >= Seconds) return false;
        if (bead.Wait > 0)
        {
            bead.Wait -= Time.Delta;
            if (bead.Wait <= 0) BeginRun(ref bead);
            return true;
        }
        bead.Run += Time.Delta;
        if (bead.Falls)
        {
            bead.Place.Y -= 1.2f * bead.Run * Time.Delta;
            return bead.Run < FallSeconds;
        }
        bead.Place = Vector3.Lerp(bead.From, bead.To, Easing.Of(Ease.InOutSine, Math.Min(1, bead.Run / RunSeconds)));
        if (bead.Run >= RunSeconds) bead.Wait = Chance.Between(0.1f, 0.4f);
        return true;
    }

    /// <summary>To the skin a little further down, as the camera sees it.</summary>
    private void BeginRun(ref Bead bead)
    {
        (bead.Run, bead.From) = (0, bead.Place);
        var below = Camera.Main!.WorldToScreen(Transform.ToWorld(bead.Place - new Vector3(0, Way, 0)));
        bead.Falls = !_character.TryHit(new Vector2(below.X, below.Y), out var hit);
        if (!bead.Falls && Transform.ToLocal(hit.Point) is var next && !IsOnEye(next)) bead.To = next;
    }

    private static bool IsOnEye(Vector3 point) =>
        (new Vector2(MathF.Abs(point.X) - SpaFacePoints.Eye.X, point.Y - SpaFacePoints.Eye.Y) / EyeSize).Length() < 1;

    private record struct Bead
    {
        public Vector3 Place, From, To;
        public float Size, Age, Wait, Run;
        public bool Falls;

        public readonly Particle Look => new()
        {
            Position = Place + new Vector3(0, 0, Height), Size = Size * Math.Min(1, Age / GrowSeconds), Frame = Wait > 0 ? Size > 0.0125f ? 1 : 0 : 3,
            Color = Color.White.WithAlpha(Math.Min(1, (Seconds - Age) / FadeSeconds)), Life = 1, StartLife = 1,
        };
    }
}
