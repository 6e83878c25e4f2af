using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>From where a throw or a shared cake is seen, and its photograph taken.</summary>
public sealed partial class WGGuessingSceneManager
{
    /// <summary>Between these edges of a near view lie heads and shoulders; below them the cake is to be seen, too. See <see cref="GroupFrame"/>.</summary>
    private const float FacesLow = -0.3f, FacesHigh = 0.8f;

    /// <summary>
    /// By which the photographer looks down, in radians: hardly, or the cake would seem to tip over. A high photograph shows the scallops of the
    /// counter's cloth, others end above them.
    /// </summary>
    private const float ShootSlope = 0.1f, HighSlope = 0;

    /// <summary>From the hair to the counter, so that a wide photograph doesn't cut through the cake; and to the slices that both hold.</summary>
    private static readonly (string Bone, Vector3 Offset, float Size)[] BehindCounter = [.. GroupFrame.Bust, ("Body", new(0, -0.12f, 0), 0.08f)],
        WithSlices = [.. GroupFrame.Bust, ("Hand_Left", default, 0.05f), ("Hand_Right", default, 0.05f)];

    /// <summary>Seconds in which the camera comes nearer when both faces are worth it.</summary>
    private const double ApproachSeconds = 1.8;

    /// <summary>Of a throw: when the leap begins, how long the camera's own one takes, and when it goes back.</summary>
    private const double BlowSeconds = 1.3, BlowMoveSeconds = 0.2, BlowEndSeconds = 1.8;

    /// <summary>Metres by which the camera leaps, and the share of it that stays.</summary>
    private const float BlowAside = 0.22f, BlowNearer = 0.16f, AfterBlow = 0.25f;

    private void LookAtFaces(WGGuessingResult result)
    {
        var name = result switch { WGGuessingResult.Left => "right", WGGuessingResult.Right => "left", _ => "main" };
        var view = View(name);
        var near = PlaceFor(view, new GroupFrame(FacesLow, FacesHigh).Add(m_RoleControl.Couple.Select(static p => p.Object), GroupFrame.Bust));
        if (result == WGGuessingResult.Draw) Tweens.Move(view, near, ApproachSeconds).With(Ease.InOutSine);
        else
        {
            view.Transform.Position = near;
            FollowBlow(view, result == WGGuessingResult.Right ? -1 : 1);
        }
        Look(name);
    }

    /// <summary>Who throws leaps to the other one: so does the camera, and it comes back with them.</summary>
    /// <param name="side">Where the cake hits: -1 at the left.</param>
    private void FollowBlow(SceneObject view, int side)
    {
        var (place, turn) = (view.Transform.Position, view.Transform.Rotation);
        var way = Vector3.Transform(new Vector3(side * BlowAside, 0, -BlowNearer), turn);
        Tweens.Call(BlowSeconds, () => Tweens.Move(view, place + way, BlowMoveSeconds).With(Ease.OutQuad), this);
        Tweens.Call(BlowEndSeconds, () => Tweens.Move(view, place + way * AfterBlow, ApproachSeconds).With(Ease.InOutSine), this);
    }

    /// <summary>Both faces, whoever has the cream: it is as funny on the other one.</summary>
    protected override void Aim()
    {
        AimLike("main");
        var isDraw = m_LeftType == m_RightType;
        m_ShootCamera.Transform.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, CrowdShape > 1 ? -ShootSlope : -HighSlope);
        Frame(m_RoleControl.Couple, isDraw ? WithSlices : ArePlacesAlike ? BehindCounter : GroupFrame.Bust, isRow: true);
    }
}
