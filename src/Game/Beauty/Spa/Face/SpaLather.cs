using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>
/// Foam with a body: soft lumps that swell under the finger and slide off where water meets them. They hang on the head and leave the eyes
/// free. The film below them, which tells where cream is, is painted on the face.
/// </summary>
public sealed class SpaLather : Component
{
    private const int Most = 80;

    /// <summary>Metres: between two lumps, how far a finger reaches, and what water takes along.</summary>
    private const float Apart = 0.021f, Reach = 0.035f, Splash = 0.045f;

    /// <summary>Smaller ones would be specks.</summary>
    private const float Least = 0.016f, Largest = 0.062f;

    /// <summary>Smaller ones are single bubbles; around the lids those would look lost.</summary>
    private const float Bunch = 0.028f;

    private const float HalfFace = 0.106f, Hairline = 0.232f;

    /// <summary>Half the width of the nose between the eyes.</summary>
    private const float Bridge = 0.02f;

    private const float GrowSeconds = 0.3f, SwellSpeed = 0.05f, SlideSeconds = 0.9f, Weight = 0.35f;

    /// <summary>Half the width and height of an eye; its lid reaches up to the brow.</summary>
    private static readonly Vector2 EyeSize = new(0.036f, 0.030f), LidSize = new(0.036f, 0.038f);

    private static readonly Vector2 Mouth = new(0, 0.066f), MouthSize = new(0.04f, 0.017f);

    /// <summary>What a headscarf leaves free within its hem.</summary>
    private static readonly Vector2 Opening = new(0, 0.141f), OpeningSize = new(0.104f, 0.12f);

    /// <summary>Its pictures are bluish, the room is not.</summary>
    private static readonly Color Warm = Color.Hex("#FFFBF0");

    private readonly List<Lump> _lumps = new(Most);
    private readonly List<Particle> _shown = new(Most);
    private ParticleSystem _drawn = null!;
    private bool _isMoving;

    public int Count => _lumps.Count;

    /// <summary>The person wears a headscarf: nothing may grow on or below its cloth.</summary>
    public bool IsInScarf { get; set; }

    /// <summary>Cream covers the brows and the nose between the eyes, as a groom's does: lumps may grow there, too.</summary>
    public bool ReachesBrows { get; set; }

    /// <summary>To be put back later.</summary>
    internal Lump[] Lumps
    {
        get => [.. _lumps];
        set
        {
            _lumps.Clear();
            _lumps.AddRange(value);
            _isMoving = true;
        }
    }

    /// <summary>It lies on no face yet.</summary>
    /// <param name="head">The bone that carries it.</param>
    public static SpaLather Make(SceneObject head)
    {
        var lather = new SceneObject("Lather", head) { Layer = head.Layer };
        var drawn = SpaEffects.Add(lather, "foam", new EmitterSettings { AlphaOverAge = Curve.One });
        return lather.Add<SpaLather>(l => l._drawn = drawn);
    }

    /// <summary>Foam can't stay there: a finger pushes it up to the brow.</summary>
    /// <param name="place">In the world.</param>
    public bool IsOnLid(Vector3 place)
    {
        var point = Transform.ToLocal(place);
        return ReachesBrows && point.Y > SpaFacePoints.Eye.Y && MathF.Abs(point.X) > Bridge && RoomAt(point) < Bunch;
    }

    /// <summary>A finger rubs there.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="seconds">For so long.</param>
    public void Spread(Vector3 place, float seconds)
    {
        var point = Transform.ToLocal(place);
        // Beside the ridge of the nose it would hang over a lid.
        if (point.Y > SpaFacePoints.Eye.Y && MathF.Abs(point.X) < Bridge && point.Y < SpaFacePoints.Eye.Y + LidSize.Y)
        {
            if (!ReachesBrows) return;
            point.X = 0;
        }
        var nearest = float.MaxValue;
        for (var i = 0; i < _lumps.Count; i++)
        {
            var lump = _lumps[i];
            var far = Vector3.Distance(lump.Place, point);
            if (lump.Sliding > 0) continue;
            nearest = Math.Min(nearest, far);
            if (far > Reach) continue;
            lump.Size = Math.Min(lump.Size + SwellSpeed * seconds, lump.Room);
            _lumps[i] = lump;
        }
        _isMoving = true;
        var room = Math.Min(Largest * Chance.Between(0.75f, 1), RoomAt(point));
        if (nearest < Apart || room < (point.Y > SpaFacePoints.Eye.Y ? Bunch : Least) || _lumps.Count == Most) return;
        _lumps.Add(new Lump { Place = point, Size = room * 0.7f, Room = room, Frame = room < Bunch ? 0 : Chance.Next(1, 4), Turn = Chance.Between(-25, 25) });
    }

    /// <summary>Beside eyes and lips, and before what frames the face.</summary>
    private float RoomAt(Vector3 point)
    {
        var aside = MathF.Abs(point.X);
        var eye = new Vector2(aside - SpaFacePoints.Eye.X, point.Y - SpaFacePoints.Eye.Y) / (point.Y > SpaFacePoints.Eye.Y ? LidSize : EyeSize);
        var mouth = (new Vector2(aside, point.Y) - Mouth) / MouthSize;
        var free = Math.Min(EyeSize.Y * (eye.Length() - 1), MouthSize.Y * (mouth.Length() - 1));
        if (IsInScarf) free = Math.Min(free, OpeningSize.X * (1 - ((new Vector2(aside, point.Y) - Opening) / OpeningSize).Length()));
        return 2.2f * Math.Min(free, Math.Min(HalfFace - aside, Hairline - 3 * aside * aside - point.Y));
    }

    /// <summary>Water meets the face there.</summary>
    public void Rinse(Vector3 place)
    {
        var point = Transform.ToLocal(place);
        for (var i = 0; i < _lumps.Count; i++)
            if (Vector3.Distance(_lumps[i].Place, point) < Splash) Loosen(i);
    }

    /// <summary>The rest slides off by itself.</summary>
    public void RinseAll()
    {
        for (var i = 0; i < _lumps.Count; i++) Loosen(i);
    }

    private void Loosen(int index)
    {
        var lump = _lumps[index];
        if (lump.Sliding == 0) lump.Sliding = float.Epsilon;
        _lumps[index] = lump;
        _isMoving = true;
    }

    /// <summary>Gone at once.</summary>
    public void Clear()
    {
        _lumps.Clear();
        _isMoving = true;
    }

    public override void OnFrame()
    {
        if (!_isMoving) return;
        _isMoving = false;
        _shown.Clear();
        for (var i = _lumps.Count - 1; i >= 0; i--)
        {
            var lump = _lumps[i];
            if (lump.Sliding > SlideSeconds)
            {
                _lumps.RemoveAt(i);
                continue;
            }
            _isMoving |= lump.Age < GrowSeconds || lump.Sliding > 0;
            lump.Age += Time.Delta;
            if (lump.Sliding > 0)
            {
                lump.Sliding += Time.Delta;
                lump.Place.Y -= (0.06f + Weight * lump.Sliding) * Time.Delta;
            }
            _lumps[i] = lump;
        }
        foreach (var lump in _lumps) _shown.Add(lump.Look);
        _drawn.SetParticles(_shown);
    }

    internal record struct Lump
    {
        public Vector3 Place;

        /// <summary>From edge to edge: now, and at most.</summary>
        public float Size, Room;

        /// <summary>Seconds since it came, and since water loosened it.</summary>
        public float Age, Sliding;
        public float Turn;
        public int Frame;

        public readonly Particle Look
        {
            get
            {
                var size = Size * Easing.Of(Ease.OutBack, Math.Min(1, Age / GrowSeconds)) * (1 - Easing.Of(Ease.InQuad, Math.Min(1, Sliding / SlideSeconds)));
                // Half of it stands out from the skin; where that bends away, the cheek would cut it.
                var aside = MathF.Abs(Place.X) / HalfFace;
                return new Particle { Position = Place + new Vector3(0, 0, size * (0.4f + 0.8f * aside * aside * aside)), Size = size, Turn = Turn, Frame = Frame, Color = Warm, Life = 1, StartLife = 1 };
            }
        }
    }
}
