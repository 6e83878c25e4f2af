using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Beauty;

/// <summary>
/// The rubber duck on a face. It comes up out of the foam above the brows, has foam round its belly, leans with the head, and slides down with the
/// foam that water takes. Without foam there is no duck.
/// </summary>
public sealed class FoamDuck : Component
{
    /// <summary>Metres from the head's bone to the top of the foam, and to that of a little foam below a scarf.</summary>
    private static readonly Vector2 Middle = new(0, 0.247f), BelowCloth = new(0, 0.226f);

    /// <summary>How far beside it the duck may sit, and what foam holds it.</summary>
    private const float Beside = 0.022f, Held = 0.012f;

    /// <summary>From edge to edge, and how much of that is deep in the foam.</summary>
    private const float Size = 0.068f, Sunk = 0.15f;

    /// <summary>So far before the skin that no fringe cuts it; its shadow is nearer to that.</summary>
    private const float Out = 0.045f, ShadowOut = 0.041f;

    private const float RiseSeconds = 0.45f, SlideSeconds = 1;

    /// <summary>In degrees, and how often in a second.</summary>
    private const float Rocks = 5, Pace = 0.6f;

    /// <summary>Down along the temple, or it would cover an eye; head first.</summary>
    private static readonly Vector3 Slide = new(-0.085f, -0.2f, 0.012f);
    private const float Tips = 28;

    /// <summary>Of its shadow out there: on bare skin a wide one looks like dirt.</summary>
    private const float ShadowOnSkin = 0.62f;

    /// <summary>Round its belly; from the middle of that, in shares of its size.</summary>
    private static readonly (float X, float Y, float Size, int Frame)[] Lumps =
        [(-0.36f, 0.04f, 0.42f, 1), (0.4f, 0.05f, 0.44f, 1), (-0.15f, -0.05f, 0.5f, 2), (0.2f, -0.06f, 0.54f, 3), (0.02f, -0.1f, 0.38f, 1), (0.47f, -0.08f, 0.2f, 0)];

    private SpaLather _lather = null!;
    private SceneObject _all = null!, _body = null!, _shadow = null!;
    private Vector3 _seat;
    private float _age, _sliding;

    public bool IsThere => _all.ActiveSelf;

    /// <summary>It waits unseen.</summary>
    public static FoamDuck Make(SpaLather lather)
    {
        var duck = new SceneObject("Duck", lather.Object) { Layer = lather.Object.Layer };
        var all = Part("Seat", duck);
        var shadow = Part("Shadow", all).Add<ParticleSystem>(static p => (p.PlaysOnActivation, p.Emitter) = (false, new EmitterSettings { AlphaOverAge = Curve.One }));
        var dark = Color.Hex("#3A2440").WithAlpha(0.5f);
        shadow.SetParticles([Speck(0.12f, 0.06f, 1.35f, 0, dark), Speck(0.32f, 0.1f, 1, 0, dark), Speck(-0.04f, 0.44f, 0.95f, 0, dark)]);
        shadow.Transform.LocalPosition = new Vector3(0, 0, ShadowOut - Out);
        shadow.SortOrder = SpaEffects.OnSkin;
        var body = Part("Body", all);
        var look = Part("Look", body).Add<SpriteRenderer>(static s => (s.Sprite, s.Size, s.SortOrder) = (Resources.Load<Sprite>("spa/duck"), new Vector2(Size), SpaEffects.InFoam));
        look.Transform.LocalPosition = new Vector3(0, (0.5f - Sunk) * Size, 0);
        var foam = SpaEffects.Add(Part("Foam", all), "foam", new EmitterSettings { AlphaOverAge = Curve.One });
        foam.SetParticles([.. Lumps.Select(static (lump, i) => Speck(lump.X, lump.Y, lump.Size, lump.Frame, Lump.Tints[i % Lump.Tints.Length]))]);
        (foam.SortOrder, foam.Transform.LocalPosition) = (SpaEffects.AroundDuck, new Vector3(0, 0, 0.004f));
        all.SetActive(false);
        return duck.Add<FoamDuck>(d => (d._lather, d._all, d._body, d._shadow) = (lather, all, body, shadow.Object));

        static SceneObject Part(string name, SceneObject parent) => new(name, parent) { Layer = parent.Layer };

        static Particle Speck(float x, float y, float size, int frame, Color color) =>
            new() { Position = new Vector3(x, y, 0) * Size, Size = size * Size, Frame = frame, Color = color, Life = 1, StartLife = 1 };
    }

    /// <summary>False when there is no foam for it, as below a fringe.</summary>
    public bool Sit()
    {
        if ((_lather.FindHold(Middle, Beside) ?? _lather.FindHold(BelowCloth, Beside)) is not { } seat) return false;
        (_seat, _age, _sliding) = (seat, 0, 0);
        _all.SetActive(true);
        Place();
        return true;
    }

    /// <summary>Gone at once.</summary>
    public void Leave() => _all.SetActive(false);

    public override void OnAfterFrame()
    {
        if (!IsThere) return;
        _age += Time.Delta;
        if (_sliding > 0 || _lather.FindHold(new Vector2(_seat.X, _seat.Y), Held) is null) _sliding += Time.Delta;
        if (_sliding >= SlideSeconds) Leave();
        else Place();
    }

    private void Place()
    {
        var (risen, slid) = (Math.Min(1, _age / RiseSeconds), _sliding / SlideSeconds);
        var down = Easing.Of(Ease.InQuad, slid);
        var aside = Easing.Of(Ease.OutQuad, slid);
        _all.Transform.LocalPosition = _seat + new Vector3(0, 0, Out) + Slide * new Vector3(aside, down, down);
        _all.Transform.LocalEuler = new Vector3(0, 0, Tips * aside);
        // Foam becomes less on its way, and all of it is gone at the end.
        _all.Transform.LocalScale = new Vector3(Easing.Of(Ease.OutQuad, Math.Min(1, 3 * risen)) * (1 - Easing.Of(Ease.InQuart, slid)));
        _shadow.Transform.LocalScale = new Vector3(float.Lerp(1, ShadowOnSkin, Easing.Of(Ease.OutQuad, Math.Min(1, 4 * slid))));
        _body.Transform.LocalScale = new Vector3(1, Easing.Of(Ease.OutBack, risen), 1);
        _body.Transform.LocalEuler = new Vector3(0, 0, Rocks * MathF.Sin(MathF.Tau * Pace * _age));
    }
}
