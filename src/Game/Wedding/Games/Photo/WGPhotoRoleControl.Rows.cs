using System.Numerics;
using Engine;
using Game.Beauty;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How friends stand around the couple: as the photograph is going to show them. The higher it is, the higher are the steps of the last row.</summary>
public sealed partial class WGPhotoRoleControl
{
    /// <summary>Width to height of a high photograph and of a wide one.</summary>
    private const float High = 0.75f, Wide = 1.5f;

    /// <summary>
    /// Where friends stand, as seen from the couple or from the one who stands there alone: beside them, above the floor, and behind them.
    /// The inner ones look over shoulders, from so far behind that no arm of the others gets lost in their skirts.
    /// </summary>
    private static readonly (Vector3 High, Vector3 Wide)
        Inner = (new(0.37f, 0.98f, 0.8f), new(0.72f, 0.32f, 0.5f)), Outer = (new(0.7f, 0.46f, 0.4f), new(1.18f, 0, 0.14f)),
        InnerOfOne = (new(0.36f, 0.88f, 0.8f), new(0.66f, 0.26f, 0.5f)), OuterOfOne = (new(0.66f, 0.38f, 0.42f), new(1.16f, 0, 0.04f));

    /// <summary>The same while they wait: heads are an arc around the couple's, whichever of the two is on a side.</summary>
    private static readonly (Vector3 Inner, Vector3 Outer)[] Waiting =
        [(new(0.7f, 0.28f, 0.42f), new(1.16f, 0, 0.28f)), (new(0.72f, 0.25f, 0.38f), new(1.18f, 0, 0.2f))];

    /// <summary>In the clips the outer ones stand farther away than this.</summary>
    private const float OuterSpot = 1;

    /// <summary>While they pose, we look from the bride's side, and see those on it nearer to each other than they are.</summary>
    private const float SeenAside = 0.05f;

    /// <summary>Lower than this, friends stand on the floor.</summary>
    private const float LowestStep = 0.12f;
    private const float StepWidth = 0.58f;

    /// <summary>Steps hide the inner half of the outer friends' shadows: the other one alone would seem to lie beside their feet.</summary>
    private const float ShadowInwards = 0.16f;

    /// <summary>What a step throws on the floor all around it, to its own width: darkest right below its rim.</summary>
    private const float StepShadow = 2.2f, StepShadowStrength = 0.9f;

    /// <summary>What anybody needs with their arms beside them, and with raised ones.</summary>
    private const float Reach = 0.5f, Height = 1.7f;

    /// <summary>How dark shadows are: below a gown, around shoes and right below them, and below a friend.</summary>
    private const float GownShade = 0.22f, ShoesShade = 0.24f, SoleShade = 0.5f, FriendShade = 0.4f;

    /// <summary>Pale paper shows every shadow: a gown's is narrower than elsewhere by so much, and lies so low that the hem isn't in it.</summary>
    private const float GownShadow = 0.7f, BelowHem = 0.008f;

    private readonly Dictionary<LumoRoleEntity, (SceneObject Step, SceneObject Shadow)> _steps = [];

    /// <summary>Its width to its height.</summary>
    private float _photograph = Wide;

    /// <summary>Tells weddings apart; the same at every visit.</summary>
    private int _wedding;

    /// <summary>Nobody has chosen a pose yet.</summary>
    private bool _isWaiting;
    private Color _shade;

    /// <summary>Before anybody comes.</summary>
    /// <param name="photograph">Its width to its height.</param>
    /// <param name="shade">Of the steps.</param>
    public void Arrange(float photograph, Color shade)
    {
        _wedding = CoupleControl.TaskRecordModel.CurSelectTask?.CustomerKey.Aggregate(0, static (sum, letter) => (sum * 31 + letter) % 9973) ?? 0;
        (_photograph, _shade) = (Math.Clamp(photograph, High, Wide), shade);
        foreach (var friend in boyList.Concat(girlList)) Warm(friend.Shadow, FriendShade);
        foreach (var person in (LumoRoleEntity?[])[m_Girl, m_Boy])
            if (person is not null) StandOnPaper(person);
    }

    /// <summary>Where shoes are to be seen, it is dark right below them, and hardly around.</summary>
    /// <returns>The shadows of the soles.</returns>
    private static List<LumoRoleShadow> StandOnPaper(LumoRoleEntity person)
    {
        var hidesShoes = Hem.HidesShoes(person);
        Warm(person.Shadow, hidesShoes ? GownShade : ShoesShade);
        if (hidesShoes && person.Shadow is { } gown)
        {
            gown.MostWidth = gown.ShadowSize.X * GownShadow;
            gown.FollowTarget = person.Body.GetBone(LumoRoleBoneID.Body);
            gown.EnableFollowFreezeY(BelowHem);
        }
        var soles = hidesShoes ? [] : SoleShadows.Add(person, person.Object);
        soles.ForEach(static sole => Warm(sole, SoleShade));
        return soles;
    }

    private static void Warm(LumoRoleShadow? shadow, float strength)
    {
        if (shadow is null) return;
        shadow.ShadowMaterial?.SetColor(Material.MainColor, LampShadow.Shade.WithAlpha(strength));
        shadow.ShadowStrength = strength;
    }

    /// <summary>What a pose of many needs: to both sides, and up.</summary>
    public Vector3 RoomFor(WGPhotoType type)
    {
        var (inner, outer) = type == WGPhotoType.Type_06 ? (Inner, Outer) : (InnerOfOne, OuterOfOne);
        return new(PlaceOf(outer, _photograph).X + Reach, PlaceOf(inner, _photograph).Y + Height, 0);
    }

    /// <summary>Side by side they stand close for longer than they stand high: the narrower a group, the larger are its faces.</summary>
    private static Vector3 PlaceOf((Vector3 High, Vector3 Wide) place, float photograph)
    {
        var share = (photograph - High) / (Wide - High);
        return Vector3.Lerp(place.High, place.Wide, share) with { X = float.Lerp(place.High.X, place.Wide.X, share * MathF.Sqrt(share)) };
    }

    /// <summary>Where a friend is to stand, with a step below them if it is above the floor.</summary>
    /// <param name="spot">Where the clip has them stand.</param>
    private Vector3 StandFor(LumoRoleEntity friend, Vector3 spot)
    {
        var (isOuter, hasCouple) = (MathF.Abs(spot.X) > OuterSpot, _shown.Contains(m_Girl!) && _shown.Contains(m_Boy!));
        var waiting = Waiting[(_wedding >> (spot.X < 0 ? 0 : 1)) % Waiting.Length];
        var stand = _isWaiting ? isOuter ? waiting.Outer : waiting.Inner
            : PlaceOf(hasCouple ? isOuter ? Outer : Inner : isOuter ? OuterOfOne : InnerOfOne, _photograph);
        if (stand.Y < LowestStep) stand.Y = 0;
        if (!_isWaiting && spot.X < 0) stand.X += isOuter ? SeenAside : -SeenAside;
        if (!_steps.TryGetValue(friend, out var added)) _steps[friend] = added = AddStep(friend.Object.Parent!);
        var (step, shade) = added;
        step.SetActive(stand.Y > 0 && friend.Object.ActiveSelf);
        step.Transform.LocalPosition = spot;
        shade.Transform.LocalPosition = new Vector3(0, LampShadow.AboveFloor - stand.Y, 0);
        if (friend.Shadow is { } shadow)
        {
            shadow.EnableFollowFreezeY(LampShadow.AboveFloor - stand.Y);
            shadow.FollowOffset = isOuter ? new Vector3(-MathF.Sign(spot.X) * ShadowInwards, 0, 0) : default;
        }
        return new Vector3(MathF.CopySign(stand.X, spot.X), stand.Y, -stand.Z);
    }

    private (SceneObject Step, SceneObject Shadow) AddStep(SceneObject place)
    {
        var step = SceneObject.Instantiate(Resources.Load<SceneObject>("studio/step")!, place);
        step.Transform.LocalScale = new Vector3(StepWidth, 1, StepWidth);
        foreach (var part in step.GetAllInChildren<Renderer>()) part.Material!.Color = _shade;
        var shadow = LampShadow.AddSpot(step, StepShadowStrength);
        shadow.Transform.LocalScale = new Vector3(StepShadow, 1, StepShadow);
        return (step, shadow);
    }
}
