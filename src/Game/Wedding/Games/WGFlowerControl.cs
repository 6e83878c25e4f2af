using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The bride's bouquet: in her hands, in the air, and in the hand that has caught it.</summary>
public sealed class WGFlowerControl : Component
{
    public const double FlightSeconds = 1;
    private const double HopSeconds = 0.75;

    /// <summary>Until they bounce off the fingertips of somebody who nearly has them.</summary>
    public const double BounceSeconds = 0.62;

    /// <summary>Above the ground.</summary>
    private const float Shoulders = 1.1f;

    /// <summary>How far from the flowers hair is in their shadow.</summary>
    private const float Shaded = 0.055f;

    /// <summary>From hair towards what shades it: light comes from above and behind.</summary>
    private static readonly Vector3 Light = new(0, 0.02f, -0.01f);

    /// <summary>By which they tip over when they land, in degrees, and how soon they lie still.</summary>
    private const float Tipping = 14;
    private const double RockSeconds = 0.7;

    /// <summary>
    /// Once head over heels, around their middle; and how soon after they have left a hand the first petals come off, in seconds: clear of the hair of
    /// whoever has thrown them, on which they would lie like a crown.
    /// </summary>
    private const float Tumble = MathF.Tau;
    private const double FirstPetals = 0.2;

    /// <summary>By which they are larger at the middle of their way: in so much sky they would be lost.</summary>
    private const float Swelling = 0.6f;

    /// <summary>They leave a hand nearly straight up: else they would pass over the face beside it.</summary>
    private const float Straight = 0.05f;

    /// <summary>How much lower they fly from one friend to another than over the bride's head.</summary>
    private const float Near = 0.8f;

    /// <summary>In which they slip from hair into a hand, and how far beside the straight way: past the cheek, not over the face.</summary>
    private const double SlipSeconds = 0.34;
    private static readonly Vector3 PastCheek = new(0.3f, 0.04f, 0.08f);

    /// <summary>Stands where the flowers are caught, and goes with the hand that holds them.</summary>
    [Setting] public SceneObject m_MoveRoot = null!;

    /// <summary>The flowers' place in that hand.</summary>
    [Setting] public SceneObject m_MoveParent = null!;

    /// <summary>Moves <see cref="grip"/> with the bride's hands.</summary>
    [Setting] public Animator m_FlowerAnimator = null!;
    [Setting] public SceneObject grip = null!;

    /// <summary>Fly off when the flowers land somewhere.</summary>
    [Setting] public ParticleSystem petals = null!;

    /// <summary>Shows the way of the flowers, which are small in so much sky.</summary>
    [Setting] public ParticleSystem trail = null!;

    /// <summary>Behind them as they fly.</summary>
    [Setting] public ParticleSystem glow = null!;

    /// <summary>By which the flight rises above the straight way.</summary>
    [Setting] public float height = 0.3f;

    /// <summary>Of the same flowers, where the wreath closes around them.</summary>
    [Setting] public Image[] pictures = [];

    /// <summary>In the flowers' own space.</summary>
    private static readonly Vector3 Middle = new(0, 0.06f, 0);

    /// <summary>Their light shines so far behind whoever gets them that it lies on nobody's hair.</summary>
    private const float Behind = 1.2f;
    private float _lightPlace;

    private SceneObject? m_FlowerItem;

    /// <summary>It hangs in its object as a hand holds it.</summary>
    private Transform? _model;
    private SoftStems? _stems;
    private Vector3 _held;
    private Quaternion _turned;

    /// <summary>On which the flowers land, and how they lie there.</summary>
    private Transform? _head;
    private BouquetOnHair _lying = null!;

    /// <summary>Theirs on that hair.</summary>
    private SceneObject? _shade;

    public Animator FlowerAnimator => m_FlowerAnimator;

    public Vector3 Place => m_FlowerItem?.Transform.Position ?? grip.Transform.Position;

    /// <summary>The middle of the blossoms, however a hand turns them.</summary>
    public Vector3 Blossoms => _model?.ToWorld(BouquetOnHair.Blossoms) ?? Place;

    /// <summary>Of flowers on somebody's head, as soon as they lie still.</summary>
    public Vector3 TopOnHair => _head?.ToWorld(_lying.Top) ?? Place;

    /// <param name="index">Of the bouquet that the bride has chosen; 0 for none.</param>
    public void LoadFlower(int index)
    {
        index = Math.Max(1, index);
        m_FlowerItem = LumoLoad.Instantiate($"flower/bouquets_{index.Padded(3)}", grip);
        _model = m_FlowerItem?.GetInChildren<Renderer>()?.Transform;
        _stems = _model?.Object.Get<MeshRenderer>() is { } shown ? new SoftStems(shown) : null;
        if (_model is not null) (_held, _turned) = (_model.LocalPosition, _model.LocalRotation);
        var picture = Resources.Load<Sprite>(new MakeupRoleItemData(GameMakeupCategory.Bouquets, index).GetIconPath());
        foreach (var image in pictures) image.Sprite = picture;
        m_FlowerAnimator.Play("standby");
    }

    /// <summary>Back into the bride's hands.</summary>
    public void Init() => LumoLoad.SetParent(m_FlowerItem, grip, TransStayOption.Non);

    /// <summary>From now on it goes with the hand that holds it, whatever that hand does.</summary>
    public void StayIn(SceneObject hand) => LumoLoad.SetParent(m_FlowerItem, hand, TransStayOption.World);

    /// <summary>Flies onto somebody's head. Gives the seconds until it is there.</summary>
    public double PlayHop(LumoRoleEntity person)
    {
        if (m_FlowerItem is not { } flowers || person.Body.GetBone(LumoRoleBoneID.Head) is not { } head) return 0;
        LumoLoad.SetParent(flowers, Object, TransStayOption.World);
        _head = head;
        LieDown(person, head);
        var (place, turn) = LyingOnHair(Tipping);
        Fly(flowers, head.ToWorld(place), height, HopSeconds);
        Tweens.Rotate(flowers, Angles.ToEuler(head.Rotation * turn), HopSeconds);
        return HopSeconds;
    }

    /// <summary>Lies on that head, and rocks.</summary>
    public void Land()
    {
        if (m_FlowerItem?.Transform is { } flowers)
        {
            flowers.SetParent(_head, ReparentMode.ResetLocalValues);
            (flowers.LocalPosition, flowers.LocalRotation) = LyingOnHair(Tipping);
            _shade?.SetActive(true);
            glow.Clear();
            Tweens.Value(Tipping, 0, RockSeconds, tip =>
            {
                if (flowers.Parent != _head) return;
                (flowers.LocalPosition, flowers.LocalRotation) = LyingOnHair(tip);
                _stems?.Droop(1 - tip / Tipping);
            }, flowers.Object).With(Ease.OutBounce);
        }
        LosePetals();
    }

    /// <summary>As the head sees the object in which they hang.</summary>
    private (Vector3 Place, Quaternion Turn) LyingOnHair(float tip)
    {
        var (place, turn) = _lying.At(tip);
        turn *= Quaternion.Inverse(_turned);
        return (place - Vector3.Transform(_held, turn), turn);
    }

    /// <summary>Finds how they come to lie on curls, a bun or a scarf, and what they will shade.</summary>
    private void LieDown(LumoRoleEntity person, Transform head)
    {
        var hair = person.Dress.GetDressItemsByCoverLayer(LumoDressCoverLayer.Spa_Hat).SelectMany(static item => item.ItemRenderers).Select(worn =>
        {
            var mesh = worn.Bake();
            return (Mesh: mesh, Still: worn.Mesh!.Points, Points: Array.ConvertAll(mesh.Points, point => head.ToLocal(worn.Transform.ToWorld(point))));
        }).ToList();
        // A headscarf has sleeves, and arms may be up.
        var points = hair.SelectMany(static worn => worn.Points.Where((_, i) => worn.Still[i].Y > Shoulders)).ToArray();
        _lying = new BouquetOnHair(points);

        var shadow = new ContactShadow(Shaded);
        foreach (var worn in hair) shadow.FallOn(worn.Mesh, worn.Points, point => _lying.DistanceTo(point + Light));
        _shade = shadow.AddTo(head.Object);
        _shade.SetActive(false);
    }

    /// <summary>They slip from the hair into that hand, blossoms first. Until they are there they go with the head: hands come up fast.</summary>
    public void SlipInto(SceneObject hand)
    {
        if (m_FlowerItem is not { } flowers || _head is not { } head) return;
        var grip = m_MoveParent.Transform;
        RemoveShade();
        Tweens.Value(1, 0, SlipSeconds, share => _stems?.Droop(share), flowers);
        var (item, holder, place, turn) = (flowers.Transform, hand.Transform, flowers.Transform.LocalPosition, flowers.Transform.LocalRotation);
        Tweens.Value(0, 1, SlipSeconds, share =>
        {
            item.LocalPosition = Vector3.Lerp(place + PastCheek * MathF.Sin(share * MathF.PI), head.ToLocal(holder.ToWorld(grip.LocalPosition)), share);
            item.LocalRotation = Quaternion.Slerp(turn, Quaternion.Inverse(head.Rotation) * holder.Rotation * grip.LocalRotation, share);
        }, flowers).With(Ease.InSine).OnComplete(() =>
        {
            StayIn(hand);
            (item.LocalPosition, item.LocalRotation) = (grip.LocalPosition, grip.LocalRotation);
        });
    }

    private void RemoveShade()
    {
        if (Alive(_shade)) SceneObject.Destroy(_shade);
    }

    /// <summary>Flies to where it is caught. Gives the seconds until it is there.</summary>
    /// <param name="end">The hand that is going to catch it.</param>
    /// <param name="fingertips">It bounces off them first.</param>
    public double PlayThrow(SceneObject end, Vector3? fingertips = null)
    {
        var (goal, carrier) = (end.Transform, m_MoveRoot.Transform);
        (carrier.Position, carrier.Rotation) = (goal.Position, goal.Rotation);
        if (m_FlowerItem is not { } flowers) return FlightSeconds;
        LumoLoad.SetParent(flowers, m_MoveParent, TransStayOption.World);
        if (fingertips is not { } between)
        {
            FlyIntoHand(flowers);
            return FlightSeconds;
        }
        Fly(flowers, between, height * Near, BounceSeconds);
        Tweens.Call(BounceSeconds, () =>
        {
            LosePetals();
            FlyIntoHand(flowers);
        }, flowers);
        return BounceSeconds + FlightSeconds;
    }

    private void FlyIntoHand(SceneObject flowers)
    {
        Fly(flowers, m_MoveParent.Transform.Position, _head is null ? height : height * Near, FlightSeconds);
        Tweens.RotateLocal(flowers, Vector3.Zero, FlightSeconds).With(Ease.OutSine).OnComplete(static () => Log.Debug("PlayThrow end"));
    }

    private void Fly(SceneObject flowers, Vector3 to, float height, double seconds)
    {
        Tweens.Call(FirstPetals, trail.Play, this);
        _lightPlace = to.Z - Behind;
        glow.Clear();
        glow.Play();
        var (from, up) = (flowers.Transform.Position, new Vector3(0, height, 0));
        Tweens.MoveCurved(flowers, Vector3.Lerp(from, to, Straight) + up, Vector3.Lerp(from, to, 0.67f) + up, to, seconds).With(Ease.OutSine);
        var ahead = from.X < to.X ? -Vector3.UnitZ : Vector3.UnitZ;
        Tweens.Value(0, Tumble, seconds, angle => TurnOver(flowers.Transform, ahead, angle), flowers).With(Ease.OutSine);
    }

    /// <summary>Within their object, whose own turn ends as a hand or hair needs it.</summary>
    private void TurnOver(Transform flowers, Vector3 axis, float angle)
    {
        if (_model is null) return;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Transform(axis, Quaternion.Inverse(flowers.Rotation)), angle);
        var middle = _held + Vector3.Transform(Middle, _turned);
        var size = 1 + Swelling * MathF.Sin(angle / Tumble * MathF.PI);
        (_model.LocalPosition, _model.LocalRotation) = (middle + Vector3.Transform(_held - middle, turn) * size, turn * _turned);
        _model.LocalScale = new Vector3(size);
        if (Camera.Main?.Transform.Position is { } eye && _model.ToWorld(Middle) - eye is { Z: < 0 } way)
            glow.Transform.Position = eye + way * ((_lightPlace - eye.Z) / way.Z);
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
        petals.Transform.Position = Blossoms;
        petals.Play();
    }

    public override void OnAfterFrame() => trail.Transform.Position = Blossoms;

    /// <summary>All may hang on somebody's bones.</summary>
    public override void OnDestroyed()
    {
        RemoveShade();
        if (Alive(m_FlowerItem)) SceneObject.Destroy(m_FlowerItem);
        if (Alive(m_MoveRoot)) SceneObject.Destroy(m_MoveRoot);
    }
}
