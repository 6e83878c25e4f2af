using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>What is seen of the shower's water: thin clear streams from its holes to the face, where they splash and run down the skin.</summary>
public sealed class ShowerJets : Component
{
    /// <summary>The holes that are nearest to the face, from the lowest: sixths of a half turn in one of its two rings. So no stream crosses another.</summary>
    private static readonly (int Sixths, float Radius)[] Holes =
        [(0, Outermost), (1, Outermost), (1, Inner), (2, Outermost), (3, Outermost), (3, Inner), (4, Outermost), (5, Inner), (5, Outermost), (6, Outermost)];
    private static readonly int Lines = Holes.Length;

    /// <summary>Pieces of a stream; so many frames pass until each line has looked for the skin again.</summary>
    private const int Steps = 32, Turns = 5;

    /// <summary>From hole to skin, and how fast the aim follows the hand.</summary>
    private const float FlightSeconds = 0.14f, FollowSpeed = 20;

    /// <summary>How many ways water flies in a second, and the share of its way after which a stream thins out.</summary>
    private const float Pace = 2.2f, Stream = 2.1f;

    /// <summary>The end of all water, in ways from hole to skin: beyond 1 it runs down the face, so many metres in another way, loses its own direction so soon, and lies so far before the skin.</summary>
    private const float Past = 2.2f, Fall = 0.07f, Brake = 3.2f, BeforeSkin = 0.018f;

    /// <summary>Metres: how wide a stream is; a drop at its end; how far it bows, ahead and upwards, and sways; how far splashes stand out from the skin; and how much wider water is there.</summary>
    private const float Full = 0.0052f, DropSize = 0.0075f, Ahead = 0.022f, Rise = 0.015f, Sway = 0.0015f, Out = 0.01f, Spread = 0.7f;

    /// <summary>The model's measure, and its two rings of holes.</summary>
    private const float Scale = 0.034f, Inner = 0.185f, Outermost = 0.37f;

    /// <summary>In the model's measure: the lower end of its handle, and how far from the line to there a mark would be drawn over it.</summary>
    private static readonly Vector3 HandleEnd = new Vector3(0, -2, -0.8f) * Scale;
    private const float Room = 0.9f * Scale;

    /// <summary>How clear water is, and how much of it is lost with each piece of a stream beyond the face's edge.</summary>
    private const float InAir = 0.72f, OnSkin = 0.55f, Lost = 0.3f;

    private const float MistSeconds = 0.42f, SplashSeconds = 0.36f, DropSeconds = 0.5f;

    /// <summary>Without a face they fly on so far, in metres from the camera.</summary>
    private const float Beyond = 0.75f;

    /// <summary>
    /// It always sprays to the left. So that there is skin to meet, it falls behind a finger that goes there: from so far to the right of the nose
    /// by this share of the way, but no further than that. In shares of the way from the nose to an eye.
    /// </summary>
    private const float FallsFrom = 1.9f, Falls = 0.42f, Furthest = 2.6f;

    /// <summary>The same: how far away its water meets the face, at least, too, and how much lower.</summary>
    private const float Reach = 1.55f, LeastReach = 1.1f, Drop = -0.95f;

    /// <summary>The same: the part of the face that is aimed at, from the middle between the eyes, how far from its middle the highest stream lands there, and how unevenly they do.</summary>
    private static readonly Vector2 Middle = new(0, 0.05f), Face = new(1.2f, 1.4f);
    private static readonly Vector2 Open = new(-0.7f, 0.62f);
    private const float Strewn = 0.22f;

    private readonly List<Particle> _shown = [];
    private readonly Jet[] _jets = new Jet[Lines];
    private SpaLather? _skin;
    private Vector2 _aim;
    private float _front, _back = Past, _behind, _time;
    private int _frame;

    [Setting] public LumoMakeupShowerhead shower = null!;

    /// <summary>Its holes lie around its origin and look along +Z.</summary>
    [Setting] public SceneObject rose = null!;
    [Setting] public ThreadRenderer threads = null!;
    [Setting] public ParticleSystem splashes = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        for (var i = 0; i < Lines; i++)
        {
            var (side, height) = MathF.SinCos(MathF.PI / 6 * Holes[i].Sixths);
            (_jets[i].Hole, _jets[i].Phase) = (new Vector3(side, -height, 0) * (Holes[i].Radius * Scale), Scattered(i));
            _jets[i].Beside = new Vector2(0, (Scattered(i * 2) - 0.5f) * Strewn) + Open * (2f * i / (Lines - 1) - 1);
        }
    }

    /// <summary>Whether a mark at a point of the screen would seem to lie on the shower.</summary>
    public bool Covers(Vector2 screen)
    {
        var camera = Camera.Main!;
        var (top, side, end) = (Seen(Vector3.Zero), Seen(new Vector3(0, Room, 0)), Seen(HandleEnd));
        var way = end - top;
        var nearest = top + way * Math.Clamp(Vector2.Dot(screen - top, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(screen, nearest) < Vector2.Distance(top, side);

        Vector2 Seen(Vector3 place) => camera.WorldToScreen(rose.Transform.ToWorld(place)) is var seen ? new Vector2(seen.X, seen.Y) : default;
    }

    public override void OnAfterFrame()
    {
        var runs = shower.WaterParticle.IsEmitting;
        if (!runs && _back >= Past)
        {
            if (_behind > 0) CatchUp();
            return;
        }
        threads.Clear();
        _shown.Clear();
        if (SpaData.Instance.HaveSelectRole && SpaData.CharacterControl is var person && person.EyeOnScreen(true) is { } left && person.EyeOnScreen(false) is { } right)
            Show(runs, (left + right) / 2, (left.X - right.X) / 2);
        else _back = Past;
        splashes.SetParticles(_shown);
    }

    /// <summary>On its way home it comes back to where it is taken.</summary>
    private void CatchUp()
    {
        var before = _behind;
        _behind = MathF.Max(0, before - Time.Delta * FollowSpeed / 4);
        rose.Transform.LocalPosition *= _behind / before;
    }

    /// <param name="runs">The last of it flies on when it doesn't.</param>
    /// <param name="eyes">The middle between them, on the screen.</param>
    /// <param name="unit">From there to an eye.</param>
    private void Show(bool runs, Vector2 eyes, float unit)
    {
        var camera = Camera.Main!;
        _skin = SpaData.CharacterControl.Lather;
        var (held, middle) = (rose.Parent!.Transform.Position, eyes + Middle * unit);
        var at = camera.WorldToScreen(held);
        var behind = runs ? Math.Clamp((FallsFrom - (at.X - middle.X) / unit) * Falls, 0, Furthest) : 0;
        _behind = float.Lerp(_behind, behind, MathF.Min(1, Time.Delta * FollowSpeed / 2));
        at.X += _behind * unit;
        rose.Transform.Position = camera.ScreenToWorld(at);
        // Beyond the round of the cheeks and the chin it would miss the face.
        var beside = (new Vector2(at.X, at.Y) - middle + new Vector2(-Reach, Drop) * unit) / (Face * unit);
        var aim = middle + beside / MathF.Max(1, beside.Length()) * Face * unit;
        aim.X = MathF.Min(aim.X, at.X - LeastReach * unit);
        if (runs && _back > 0) (_front, _back, _aim) = (0, 0, aim);
        if (runs) _aim = Vector2.Lerp(_aim, aim, MathF.Min(1, Time.Delta * FollowSpeed));
        _front = MathF.Min(Past, _front + Time.Delta / FlightSeconds);
        if (!runs) _back += Time.Delta / FlightSeconds;
        if (_back >= Past) return;
        _time += Time.Delta;
        _frame++;
        for (var i = 0; i < _jets.Length; i++)
        {
            var end = FindEnd(i, camera, unit);
            if (i == Lines / 2) shower.Transform.LookAt(end);
            // The last of it flies on where the shower was let go.
            if (runs) _jets[i].Start = rose.Transform.ToWorld(_jets[i].Hole);
            var viewer = Vector3.Normalize(camera.Transform.Position - end);
            Draw(_jets[i], end, viewer);
            if (_jets[i].Meets && _front >= 1) Splash(i, end + viewer * Out, camera.Transform);
        }
    }

    private Vector3 FindEnd(int index, Camera camera, float unit)
    {
        ref var jet = ref _jets[index];
        var screen = _aim + jet.Beside * unit;
        if (jet.Distance == 0 || (_frame + index) % Turns == 0)
        {
            jet.Meets = SpaData.CharacterControl.TryHit(screen, out var hit);
            jet.Distance = jet.Meets ? hit.Distance : Beyond;
        }
        return camera.ScreenToRay(screen).At(jet.Distance);
    }

    /// <param name="viewer">The way to the camera.</param>
    private void Draw(in Jet jet, Vector3 end, Vector3 viewer)
    {
        var (start, phase) = (jet.Start, jet.Phase);
        var bend = Vector3.Lerp(start, end, 0.42f) + rose.Transform.Forward * Ahead + new Vector3(0, Rise, 0);
        var landed = _skin!.Transform.ToLocal(end);
        var way = (landed - _skin.Transform.ToLocal(bend)).AsVector2() * 2;
        var whole = Stream - 0.45f * Scattered((int)(phase * 50)) - 0.08f * (1 + MathF.Sin(MathF.Tau * (_time * 0.9f + phase)));
        var last = MathF.Min(_front, whole);
        // A smile lifts cheeks above where they were measured.
        var lifted = _skin.FindSkin(landed.AsVector2()) is { } below ? MathF.Max(0, landed.Z - below.Z) : 0;
        var stays = 1f;
        for (var i = 0; i <= Steps && last > _back && stays > 0; i++)
        {
            var at = float.Lerp(_back, last, (float)i / Steps);
            var swelling = 1 + 0.12f * at * MathF.Sin(MathF.Tau * ((at - _time * Pace) * 2.1f + phase));
            // A tip that only grew thin would be a thorn: it fades, too.
            var rest = Math.Clamp((whole - at) * 1.6f, 0, 1);
            var width = Full * swelling * (0.8f + 0.3f * MathF.Min(1, at) + Spread * MathF.Min(1, 2.5f * MathF.Max(0, at - 1))) * MathF.Sqrt(MathF.Min(1, rest * 2));
            var place = PlaceAt(at, out var isOnSkin);
            if (!isOnSkin) stays -= Lost;
            threads.Add(new ThreadPoint(place, width, 0.04f + 0.92f * at / Past, Color.White.WithAlpha((at > 1 ? OnSkin : InAir) * rest * MathF.Max(0, stays)), i == 0));
        }
        // One leaves its tip now and then.
        var drop = float.Lerp(whole - 0.14f, Past, (_time * Pace * 2 + phase) % 1);
        if (drop >= _back && drop <= _front) _shown.Add(Look(PlaceAt(drop, out _), DropSize, Math.Clamp((drop - whole + 0.14f) * 8, 0, 1), 2));

        Vector3 PlaceAt(float at, out bool isOnSkin)
        {
            isOnSkin = true;
            var sway = Sway * at * MathF.Sin(MathF.Tau * (at * 0.8f - _time * 1.3f + phase));
            if (at <= 1) return Vector3.Lerp(Vector3.Lerp(start, bend, at), Vector3.Lerp(bend, end, at), at) + new Vector3(0, sway, 0) + viewer * (BeforeSkin * Math.Clamp(at * 3 - 2, 0, 1));
            // On the skin it loses its own way, and goes down.
            var past = at - 1;
            var place = landed.AsVector2() + way * ((1 - MathF.Exp(-Brake * past)) / Brake) + new Vector2(sway, sway - Fall * past * (0.35f + past));
            var skin = _skin!.FindSkin(place);
            isOnSkin = skin is not null;
            return _skin.Transform.ToWorld(skin is { } on ? on with { Z = on.Z + lifted } : new Vector3(place, landed.Z)) + viewer * BeforeSkin;
        }
    }

    private void Splash(int index, Vector3 place, Transform viewer)
    {
        var phase = _jets[index].Phase;
        var (_, age) = Round(MistSeconds, phase);
        _shown.Add(Look(place, 0.034f + 0.018f * age, 0.42f * MathF.Sin(MathF.PI * age), 0));
        (_, age) = Round(SplashSeconds, phase);
        if (index % 2 == 0) _shown.Add(Look(place, 0.014f + 0.024f * age, MathF.Min(0.85f, 2 * (1 - age)), 1));
        (var turn, age) = Round(DropSeconds, phase * 3);
        var (sin, cos) = MathF.SinCos(MathF.Tau * Scattered(turn * 7 + index));
        var seconds = age * DropSeconds;
        var jump = viewer.Right * cos * 0.1f + viewer.Up * (0.17f + 0.06f * sin - 0.9f * seconds) + viewer.Forward * -0.06f;
        _shown.Add(Look(place + jump * seconds, (0.0065f + 0.004f * Scattered(index * 5)) * (1 - 0.4f * age), MathF.Min(1, 3 * (1 - age)), 3));
    }

    /// <summary>Which time it happens, and how much of that is over.</summary>
    private (int Turn, float Age) Round(float seconds, float phase)
    {
        var at = _time / seconds + phase;
        return ((int)at, at % 1);
    }

    private static Particle Look(Vector3 place, float size, float alpha, int frame) =>
        new() { Position = place, Size = size, Color = Color.White.WithAlpha(alpha), Frame = frame, Life = 1, StartLife = 1 };

    /// <summary>0 to 1, even for neighbours far from each other.</summary>
    private static float Scattered(int number) => number * 0.618034f % 1;

    private record struct Jet
    {
        public Vector3 Hole, Start;

        /// <summary>Where it lands, from the middle of the fan's end.</summary>
        public Vector2 Beside;
        public float Phase, Distance;
        public bool Meets;
    }
}
