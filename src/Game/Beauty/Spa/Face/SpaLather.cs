using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Beauty;

/// <summary>
/// Foam with a body: soft lumps side by side that swell around the finger and slide off where water meets them. They hang on the head, and
/// leave eyes and mouth free. A soft shadow lies on the skin below them.
/// </summary>
public sealed partial class SpaLather : Component
{
    /// <summary>Metres: how far a finger reaches, and what water takes along.</summary>
    internal const float Reach = 0.033f;
    private const float Splash = 0.045f;

    /// <summary>In texture units: how far foam may lie from a point, and what of it lies together.</summary>
    private const float Beside = 0.1f, Heap = 0.06f;

    /// <summary>From edge to edge.</summary>
    private const float Least = 0.056f, Largest = 0.062f;

    /// <summary>Every so many large lumps a single bubble shines.</summary>
    private const int Bubbles = 9;

    private const float LeastBubble = 0.017f, LargestBubble = 0.026f;

    /// <summary>The share of its width that a lump surely hides.</summary>
    private const float Hidden = 0.45f;

    /// <summary>In shares of what a lump hides: what surely lies below it, and what may lie between it and the next one.</summary>
    private const float Covered = 0.9f, Gap = 1.5f;

    /// <summary>The cosine of how far skin may turn away: beyond it a shadow would hang beside the face.</summary>
    private const float Turned = 0.78f;

    /// <summary>Metres from the head's bone to a point before the face.</summary>
    private const float Before = 0.3f;

    /// <summary>Foam on cheeks and chin hangs so far over the face's edge, or over hair beside it; the skin there lies at least so far before the head's bone.</summary>
    private const float Over = 0.001f, Front = 0.03f;

    /// <summary>Metres from the middle of the face to its cheeks.</summary>
    private const float Inner = 0.06f;

    /// <summary>Shares of the full size: nobody looks for what is smaller than the first, and nobody sees what is smaller than the second.</summary>
    private const float Crumb = 0.4f, Smallest = 0.08f;

    /// <summary>The same: below it a lump has only a few bubbles, or they would be finer there than elsewhere.</summary>
    private const float Little = 0.55f;

    /// <summary>From edge to edge, in shares of the lump's size.</summary>
    private const float LargestShadow = 1.5f;

    /// <summary>So far from a scarf or a turban foam ends.</summary>
    private const float NearCloth = 0.016f;

    /// <summary>How far, and how often, a lump is moved inwards from the edge of a narrow face.</summary>
    private const float Move = 0.003f;
    private const int Moves = 4, Ways = 12;

    /// <summary>Seconds that foam takes along a metre.</summary>
    private const float Pace = 3.5f;

    /// <summary>So many lumps beside it hold one on the face.</summary>
    private const int Support = 2;

    /// <summary>Metres: foam so near makes one soft heap with a lump.</summary>
    private const float Around = 0.045f;

    /// <summary>Of the face.</summary>
    private static readonly Vector2 Middle = new(0, 0.12f);

    /// <summary>The jaw's place in a closed mouth, from the head's bone.</summary>
    private static readonly Vector3 ClosedJaw = new(0, 0.045f, 0.088f);

    private readonly List<Particle> _shown = [], _shadows = [];
    private Lump[] _lumps = [];
    private ParticleSystem _drawn = null!, _shadow = null!;
    private Transform _jaw = null!;
    private bool _isMoving;

    public int Count { get; private set; }

    public bool IsMeasured => _lumps.Length > 0;

    /// <summary>To be put back later.</summary>
    internal Lump[] Lumps
    {
        get => [.. _lumps];
        set => (_lumps, _isMoving) = ([.. value], true);
    }

    /// <summary>It lies on no face yet.</summary>
    /// <param name="head">The bone that carries it.</param>
    public static SpaLather Make(SceneObject head)
    {
        var lather = new SceneObject("Lather", head) { Layer = head.Layer };
        var drawn = SpaEffects.Add(lather, "foam", new EmitterSettings { AlphaOverAge = Curve.One });
        drawn.SortOrder = SpaEffects.Foam;
        var shadow = new SceneObject("Shadow", lather) { Layer = head.Layer }.Add<ParticleSystem>(static p => (p.PlaysOnActivation, p.Emitter) = (false, new EmitterSettings { AlphaOverAge = Curve.One }));
        shadow.SortOrder = SpaEffects.OnSkin;
        var made = lather.Add<SpaLather>(l => (l._drawn, l._shadow, l._jaw) = (drawn, shadow, head.FindBelow("Jaw")!.Transform));
        // Where they stand is found here, below the curtain, and not at the first touch.
        made._shown.EnsureCapacity(LatherPlaces.OfFace.Count);
        made._shadows.EnsureCapacity(LatherPlaces.OfFace.Count);
        return made;
    }

    /// <summary>A finger rubs there.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="reach">In metres.</param>
    public void Spread(Vector3 place, float reach)
    {
        var point = Transform.ToLocal(place);
        var near = 0;
        foreach (ref var lump in _lumps.AsSpan())
            if (Vector3.Distance(lump.Place, point) < reach) near++;
        // A finger at the edge of an eye would leave a lonely ball.
        if (near <= Support) return;
        for (var i = 0; i < _lumps.Length; i++)
        {
            ref var lump = ref _lumps[i];
            if (!lump.IsThere && Vector3.Distance(lump.Place, point) < reach) Begin(ref lump, point);
        }
    }

    /// <summary>Whether foam lies there, or is just swelling. Between two lumps it does once the nearer one is there: no finger brings more.</summary>
    /// <param name="point">Of the head's texture.</param>
    public bool Covers(Vector2 point)
    {
        var (nearest, isThere) = (Gap, false);
        foreach (ref var lump in _lumps.AsSpan())
        {
            if (lump.FilmSize == Vector2.Zero) continue;
            var far = ((point - lump.Film) / lump.FilmSize).Length();
            if (lump.Holds && far < Covered) return true;
            if (far < nearest) (nearest, isThere) = (far, lump.Holds);
        }
        return isThere;
    }

    /// <summary>The middle of what foam still lies nearest to a point, if not far away.</summary>
    /// <param name="point">Of the head's texture, like the place.</param>
    public Vector2? FindBeside(Vector2 point)
    {
        if (FindNearest(point) is not { } nearest) return null;
        var (sum, count) = (Vector2.Zero, 0);
        foreach (ref var lump in _lumps.AsSpan())
            if (lump is { Holds: true, IsOnStillSkin: true } && Vector2.Distance(nearest, lump.Film) < Heap) (sum, count) = (sum + lump.Film, count + 1);
        // Foam may lie around a mouth.
        return FindNearest(sum / count);
    }

    private Vector2? FindNearest(Vector2 point)
    {
        Vector2? found = null;
        var nearest = Beside;
        foreach (ref var lump in _lumps.AsSpan())
            if (lump is { Holds: true, IsOnStillSkin: true } && Vector2.Distance(point, lump.Film) is var far && far < nearest) (found, nearest) = (lump.Film, far);
        return found;
    }

    /// <summary>On the skin below the lump that holds nearest to a place, if one is so near.</summary>
    /// <param name="place">Seen from before the face, in metres from the head's bone.</param>
    /// <param name="reach">In metres.</param>
    public Vector3? FindHold(Vector2 place, float reach)
    {
        Vector3? found = null;
        foreach (ref var lump in _lumps.AsSpan())
            if (lump.Holds && Vector2.Distance(place, new Vector2(lump.Place.X, lump.Place.Y)) is var far && far < reach) (found, reach) = (lump.Place, far);
        return found;
    }

    private void Begin(ref Lump lump, Vector3 finger)
    {
        (lump.IsThere, lump.Age, lump.Sliding, _isMoving) = (true, -Pace * Vector3.Distance(lump.Place, finger), 0, true);
    }

    /// <summary>Water meets the face there.</summary>
    public void Rinse(Vector3 place)
    {
        var point = Transform.ToLocal(place);
        var isLess = false;
        for (var i = 0; i < _lumps.Length; i++)
        {
            if (!_lumps[i].Holds || Vector3.Distance(_lumps[i].Place, point) > Splash) continue;
            isLess = true;
            Loosen(ref _lumps[i]);
        }
        for (var i = 0; isLess && i < _lumps.Length; i++)
            if (_lumps[i].Holds && !IsSupported(i)) Loosen(ref _lumps[i]);
    }

    private bool IsSupported(int index)
    {
        var beside = 0;
        foreach (ref var lump in _lumps.AsSpan())
            if (lump.Holds && IsBeside(lump, _lumps[index])) beside++;
        return beside > Support;
    }

    /// <summary>Each is beside itself, too.</summary>
    private static bool IsBeside(in Lump one, in Lump other) => Vector3.Distance(one.Place, other.Place) < 1.8f * LatherPlaces.Apart;

    /// <summary>The rest slides off by itself.</summary>
    public void RinseAll()
    {
        for (var i = 0; i < _lumps.Length; i++) Loosen(ref _lumps[i]);
    }

    private void Loosen(ref Lump lump)
    {
        if (!lump.Holds) return;
        (lump.Sliding, _isMoving) = (float.Epsilon, true);
    }

    /// <summary>Gone at once.</summary>
    public void Clear()
    {
        for (var i = 0; i < _lumps.Length; i++) _lumps[i].IsThere = false;
        _isMoving = true;
    }

    public override void OnAfterFrame()
    {
        if (!_isMoving && Count == 0) return;
        var (open, eye) = (_jaw.LocalPosition - ClosedJaw, Transform.ToLocal(Camera.Main!.Transform.Position));
        (_isMoving, Count) = (false, 0);
        _shown.Clear();
        _shadows.Clear();
        foreach (ref var lump in _lumps.AsSpan())
        {
            if (!lump.IsThere) continue;
            _isMoving |= lump.Advance(Time.Delta);
            if (!lump.IsThere) continue;
            Count++;
            if (lump.Age <= 0) continue;
            _shown.Add(lump.Look(open, eye));
            if (lump.Shadow > 0) _shadows.Add(lump.Cast(_shown[^1], eye));
        }
        _drawn.SetParticles(_shown);
        _shadow.SetParticles(_shadows);
    }
}
