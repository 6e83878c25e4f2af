using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The bride's bouquet: in her hands, in the air with its shadow on the lawn, and in the hand that has caught it.</summary>
public sealed class WGFlowerControl : Component
{
    public const double FlightSeconds = 1;
    private const double HopSeconds = 0.75;

    /// <summary>Above the middle of a head.</summary>
    private const float HairHeight = 0.39f;

    /// <summary>Stands where the flowers are caught, and goes with the hand that holds them.</summary>
    [Setting] public SceneObject m_MoveRoot = null!;

    /// <summary>The flowers' place in that hand.</summary>
    [Setting] public SceneObject m_MoveParent = null!;

    /// <summary>Moves <see cref="grip"/> with the bride's hands.</summary>
    [Setting] public Animator m_FlowerAnimator = null!;
    [Setting] public SceneObject grip = null!;
    [Setting] public SceneObject shadow = null!;

    /// <summary>Fly off when the flowers land somewhere.</summary>
    [Setting] public ParticleSystem petals = null!;

    /// <summary>Shows the way of the flowers, which are small in so much sky.</summary>
    [Setting] public ParticleSystem trail = null!;

    /// <summary>By which the flight rises above the straight way.</summary>
    [Setting] public float height = 0.5f;

    /// <summary>In the flowers' own space, above the stems.</summary>
    private static readonly Vector3 BlossomPlace = new(0, 0.1f, 0);

    private SceneObject? m_FlowerItem;

    public Animator FlowerAnimator => m_FlowerAnimator;

    public Vector3 Place => m_FlowerItem?.Transform.Position ?? grip.Transform.Position;

    /// <summary>The middle of the blossoms, however a hand turns them.</summary>
    public Vector3 Blossoms => m_FlowerItem?.GetInChildren<Renderer>()?.Transform.ToWorld(BlossomPlace) ?? Place;

    /// <param name="index">Of the bouquet that the bride has chosen; 0 for none.</param>
    public void LoadFlower(int index)
    {
        m_FlowerItem = LumoLoad.Instantiate($"flower/bouquets_{Math.Max(1, index).Padded(3)}", grip);
        m_FlowerAnimator.Play("standby");
    }

    /// <summary>Back into the bride's hands.</summary>
    public void Init() => LumoLoad.SetParent(m_FlowerItem, grip, TransStayOption.Non);

    /// <summary>Flies onto somebody's head. Gives the seconds until it is there.</summary>
    public double PlayHop(Vector3 head)
    {
        if (m_FlowerItem is not { } flowers) return 0;
        LumoLoad.SetParent(flowers, Object, TransStayOption.World);
        Fly(flowers, head + new Vector3(0, HairHeight, 0), height, HopSeconds).With(Ease.InOutSine);
        Tweens.Rotate(flowers, new Vector3(0, 0, 14), HopSeconds);
        return HopSeconds;
    }

    /// <summary>Sits on a head like a hat.</summary>
    public void Land(Transform head)
    {
        if (m_FlowerItem?.Transform is { } flowers)
        {
            flowers.SetParent(head, ReparentMode.ResetLocalValues);
            (flowers.LocalPosition, flowers.LocalEuler) = (new Vector3(0, HairHeight, 0), new Vector3(0, 0, 14));
        }
        LosePetals();
    }

    /// <summary>Flies to where it is caught. Gives the seconds until it is there.</summary>
    public double PlayThrow(SceneObject end)
    {
        var (goal, carrier) = (end.Transform, m_MoveRoot.Transform);
        (carrier.Position, carrier.Rotation) = (goal.Position, goal.Rotation);
        if (m_FlowerItem is not { } flowers) return FlightSeconds;
        LumoLoad.SetParent(flowers, m_MoveParent, TransStayOption.World);
        Fly(flowers, m_MoveParent.Transform.Position, height, FlightSeconds);
        Tweens.RotateLocal(flowers, Vector3.Zero, FlightSeconds).With(Ease.OutSine).OnComplete(static () => Log.Debug("PlayThrow end"));
        return FlightSeconds;
    }

    private Tween Fly(SceneObject flowers, Vector3 to, float height, double seconds)
    {
        trail.Play();
        var (from, up) = (flowers.Transform.Position, new Vector3(0, height, 0));
        return Tweens.MoveCurved(flowers, Vector3.Lerp(from, to, 0.33f) + up, Vector3.Lerp(from, to, 0.67f) + up, to, seconds);
    }

    /// <summary>From now on the flowers go where this hand goes.</summary>
    public void SetEnd(Transform hand)
    {
        var carrier = m_MoveRoot.Transform;
        (carrier.Position, carrier.Rotation) = (hand.Position, hand.Rotation);
        carrier.SetParent(hand, ReparentMode.KeepWorldPose);
        LosePetals();
    }

    private void LosePetals()
    {
        trail.Stop();
        petals.Transform.Position = Place;
        petals.Play();
    }

    /// <summary>The lower the flowers are, the smaller and darker is their shadow.</summary>
    public override void OnAfterFrame()
    {
        var at = Place;
        trail.Transform.Position = at;
        shadow.Transform.Position = new Vector3(at.X, 0.012f, at.Z);
        shadow.Transform.LocalScale = new Vector3(float.Lerp(0.8f, 1.6f, Math.Clamp(at.Y / 2.6f, 0, 1)));
    }

    /// <summary>It may hang in somebody's hand.</summary>
    public override void OnDestroyed()
    {
        if (Alive(m_MoveRoot)) SceneObject.Destroy(m_MoveRoot);
    }
}
