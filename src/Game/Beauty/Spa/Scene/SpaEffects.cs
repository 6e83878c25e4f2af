using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Clouds, puffs and sparkles of the spa; each is drawn at once.</summary>
internal static class SpaEffects
{
    /// <summary>Among the pictures of sparkles.</summary>
    private const int Heart = 2;

    /// <summary>What lies on a face is drawn after the soft ends of hair, which would cut it into teeth, and before what flies there.</summary>
    public const int OnSkin = 1, Foam = 2, InFoam = 3, AroundDuck = 4, BeforeFace = 5;

    /// <summary>From the tool in the hand, in metres.</summary>
    private const float BehindHead = 0.45f;

    /// <summary>A warm stream out of the trunk, which looks to the left, over the cheek; and thin clouds that rise behind the head.</summary>
    public static ParticleSystem Steam(SceneObject parent, int layer)
    {
        var stream = Make(parent, "Steam", "steam", layer, new EmitterSettings
        {
            Loops = true, Rate = 7, MaxCount = 14, Shape = EmitterShape.Cone, Reach = new Vector3(0.003f), Angle = 12, Life = (1.2f, 1.5f),
            Speed = (0.15f, 0.2f), Size = (0.068f, 0.088f), Spin = (25, 55), Drag = 0.9f, Gravity = new Vector3(0, 0.04f, 0),
            SizeOverAge = new Curve((0, 0.25f), (0.4f, 0.9f), (1, 1.5f)), AlphaOverAge = new Curve((0, 0.9f), (0.5f, 0.8f), (1, 0)), LeavesBehind = true,
        });
        stream.Transform.LocalEuler = new Vector3(18, -90, 0);
        var clouds = new SceneObject("Clouds", stream.Object);
        (clouds.Transform.Position, clouds.Transform.Euler) = (new Vector3(0, 0, -BehindHead), new Vector3(-90, 0, 0));
        Add(clouds, "steam", new EmitterSettings
        {
            Loops = true, Rate = 8, MaxCount = 20, Shape = EmitterShape.Box, Reach = new Vector3(0.3f, 0.02f, 0.1f), Life = (1.4f, 2.4f),
            Speed = (0.06f, 0.12f), Size = (0.24f, 0.34f), Spin = (-6, 6), SizeOverAge = new Curve((0, 0.5f), (1, 1.2f)),
            AlphaOverAge = new Curve((0, 0), (0.25f, 0.5f), (0.6f, 0.4f), (1, 0)), LeavesBehind = true,
        });
        return stream;
    }

    /// <summary>A rosy mist, and hearts that fly on in it.</summary>
    public static ParticleSystem Perfume(SceneObject parent, int layer)
    {
        var mist = Make(parent, "Scent", "steam", layer, new EmitterSettings
        {
            Loops = true, Rate = 10, MaxCount = 18, Shape = EmitterShape.Cone, Reach = new Vector3(0.004f), Angle = 20, Life = (1, 1.4f),
            Speed = (0.22f, 0.32f), Size = (0.09f, 0.12f), Spin = (25, 55), Drag = 1.6f, SizeOverAge = new Curve((0, 0.25f), (1, 1.4f)),
            AlphaOverAge = new Curve((0, 1), (0.5f, 0.8f), (1, 0)), Colors = [Color.Hex("#FF8DBB"), Color.Hex("#FFB0D2"), Color.Hex("#FFD0E4")],
            LeavesBehind = true,
        });
        // Out of the bottle's mouth, which looks to the left.
        mist.Transform.LocalEuler = new Vector3(-14, -90, 0);
        Add(new SceneObject("Hearts", mist.Object), "sparkle", new EmitterSettings
        {
            Loops = true, Rate = 10, MaxCount = 20, Shape = EmitterShape.Cone, Reach = new Vector3(0.004f), Angle = 38, Life = (1, 1.5f),
            Speed = (0.22f, 0.4f), Size = (0.028f, 0.044f), Turn = (-25, 25), Drag = 1.4f, SizeOverAge = Curve.Bloom, Frame = Heart,
            Colors = [Color.Hex("#FF6FA6"), Color.Hex("#FFD3E2"), Color.Hex("#B98CF0")], LeavesBehind = true,
        });
        return mist;
    }

    public static ParticleSystem Pimple(SceneObject parent, int layer) => Make(parent, "Pop", "sparkle", layer, new EmitterSettings
    {
        Duration = 0.5f, Burst = 6, Life = (0.35f, 0.5f), Speed = (0.5f, 0.9f), Size = (0.08f, 0.12f), Drag = 3, SizeOverAge = Curve.Bloom,
    });

    /// <summary>A dab of foam that swells out of a tube, and soap bubbles that rise from it; in the interface, where a unit is a pixel of the layout.</summary>
    public static ParticleSystem Lather(SceneObject tip)
    {
        var dab = Add(tip, "foam", new EmitterSettings
        {
            Loops = true, Rate = 14, MaxCount = 12, Reach = new Vector3(5), Life = (0.4f, 0.6f), Speed = (4, 14), Size = (26, 36), Turn = (-25, 25),
            SizeOverAge = new Curve((0, 0.5f), (0.3f, 1), (0.7f, 1), (1, 0)), AlphaOverAge = Curve.One, Frame = 1,
        });
        Add(new SceneObject("Rising", tip) { Layer = tip.Layer }, "foam", new EmitterSettings
        {
            Loops = true, Rate = 5, MaxCount = 10, Reach = new Vector3(14), Life = (0.7f, 1.2f), Speed = (10, 40), Size = (10, 22),
            Gravity = new Vector3(0, 70, 0), Drag = 0.8f, SizeOverAge = new Curve((0, 0.3f), (0.2f, 1), (1, 1.1f)),
            AlphaOverAge = new Curve((0, 1), (0.8f, 0.9f), (1, 0)), Frame = 0,
        });
        return dab;
    }

    /// <summary>Stars, hearts and rings around a clean face.</summary>
    public static SceneObject MakeFaceSparkles()
    {
        var sparkles = new SceneObject("Sparkles");
        var drawn = Add(sparkles, "sparkle", new EmitterSettings
        {
            Duration = 0.4f, Burst = 10, Rate = 16, Reach = new Vector3(0.13f, 0.13f, 0.01f), Life = (0.5f, 0.9f), Speed = (0.04f, 0.12f),
            Size = (0.025f, 0.045f), Turn = (-25, 25), SizeOverAge = Curve.Bloom,
            Colors = [Color.White, Color.Hex("#FFF0B8"), Color.Hex("#FFD3E2")],
        });
        (drawn.PlaysOnActivation, drawn.SortOrder) = (true, BeforeFace);
        return sparkles;
    }

    /// <summary>A finished face goes on glittering, a little here and there.</summary>
    /// <param name="head">The bone that carries it.</param>
    public static ParticleSystem MakeShine(SceneObject head)
    {
        var shine = new SceneObject("Shine", head) { Layer = head.Layer };
        shine.Transform.LocalPosition = new Vector3(0, 0.12f, 0.15f);
        var drawn = Add(shine, "sparkle", new EmitterSettings
        {
            Loops = true, Duration = 3, Burst = 8, Rate = 7, MaxCount = 30, Shape = EmitterShape.Box, Reach = new Vector3(0.19f, 0.19f, 0.01f),
            Life = (0.8f, 1.3f), Speed = 0, Size = (0.032f, 0.06f), Turn = (-20, 20), Spin = (-30, 30), SizeOverAge = Curve.Bloom,
            Colors = [Color.White, Color.Hex("#FFF0B8"), Color.Hex("#FFD3E2")],
        });
        drawn.SortOrder = BeforeFace;
        return drawn;
    }

    /// <summary>It goes upwards.</summary>
    private static ParticleSystem Make(SceneObject parent, string name, string picture, int layer, EmitterSettings emitter)
    {
        var effect = new SceneObject(name, parent) { Layer = layer };
        effect.Transform.LocalEuler = new Vector3(-90, 0, 0);
        return Add(effect, picture, emitter);
    }

    /// <summary>It waits until it is told to play.</summary>
    public static ParticleSystem Add(SceneObject o, string picture, EmitterSettings emitter) => o.Add<ParticleSystem>(p =>
    {
        (p.PlaysOnActivation, p.Texture, p.SheetColumns, p.SheetRows) = (false, Resources.Load<Texture>($"rooms/effects/{picture}"), 2, 2);
        p.Emitter = emitter;
    });
}
