using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// Keeps its object, mostly a camera, at a distance from a point of another one and turned to it. It can circle and come nearer on
/// request, and moves in front of what would hide the view.
/// </summary>
public sealed class LumoSceneObjectFollow : Component
{
    /// <summary>How far from its goal it may rest.</summary>
    private const float Near = 0.0001f;

    private bool m_Inited;
    private Vector3 m_FollowInitOffset, m_FollowTargetPos, m_ExpectedOffset;
    private float m_ExpectedDistance;

    /// <summary>Horizontal and vertical, in degrees from where it began.</summary>
    private Vector2 m_CurrRotateAngle;

    /// <summary>After each frame in which it was placed.</summary>
    public event Action<LumoSceneObjectFollow>? OnMoveEvent;

    /// <summary>Begins by itself in its first frame.</summary>
    [Setting] public bool followOnStart { get; set; } = true;

    [Setting] public Transform? m_FollowTargetTrans { get; set; }

    /// <summary>The point it looks at, in the target's own space.</summary>
    [Setting] public Vector3 m_FollowTargetOffset { get; set; }

    [Setting] public LumoFloatRange followDistanceRange { get; set; } = new(10, 20);

    /// <summary>The share of the remaining way that it takes in a second; switched off, it is there at once.</summary>
    [Setting] public LumoOptionalFloatProperty followDumpping { get; set; } = new(4);

    [Setting] public LumoOptionalFloatRangeProperty horizontalAngleRange { get; set; } = new();

    [Setting] public LumoFloatRange verticalAngleRange { get; set; } = new(-20, 75);

    /// <summary>What can hide the view.</summary>
    [Setting] public LumoOptionalLayerMaskProperty obstructionLayerMask { get; set; } = new(1);

    public Transform? FollowTargetTrans => m_FollowTargetTrans is { } target && Alive(target.Object) ? target : null;

    public Vector3 FollowTargetOffset => m_FollowTargetOffset;

    public void SetFollowTargetOffset(Vector3 offset) => m_FollowTargetOffset = offset;

    public override void OnFirstFrame()
    {
        if (followOnStart) Init();
    }

    /// <summary>Takes the place where it stands now for its own; does nothing without a target, or when it has one already.</summary>
    public void Init()
    {
        if (m_Inited || FollowTargetTrans is null) return;
        UpdateExpectedPosition();
        (m_FollowInitOffset, m_CurrRotateAngle, m_Inited) = (m_ExpectedOffset, Vector2.Zero, true);
    }

    public void InitFollowTarget(Transform target, Vector3 offset)
    {
        (m_FollowTargetTrans, m_FollowTargetOffset, m_Inited) = (target, offset, false);
        Init();
    }

    /// <summary>Wants to be where it stands now, as far as the distance is allowed, and goes there at once.</summary>
    public void UpdateExpectedPosition()
    {
        if (FollowTargetTrans is not { } target) return;
        m_FollowTargetPos = target.ToWorld(m_FollowTargetOffset);
        var offset = Transform.Position - m_FollowTargetPos;
        // Right on the point there is no direction: behind the target's back is as good as any.
        if (offset == Vector3.Zero) offset = -target.Forward * Near;
        m_ExpectedDistance = Within(followDistanceRange, offset.Length());
        m_ExpectedOffset = Vector3.Normalize(offset) * m_ExpectedDistance;
        Transform.Position = m_FollowTargetPos + m_ExpectedOffset;
    }

    /// <summary>Comes nearer by a positive number.</summary>
    public void Zoom(float delta)
    {
        var distance = Within(followDistanceRange, m_ExpectedDistance - delta);
        if (delta == 0 || distance == m_ExpectedDistance || m_ExpectedDistance <= 0) return;
        m_ExpectedOffset *= distance / m_ExpectedDistance;
        m_ExpectedDistance = distance;
    }

    /// <summary>Circles the point, by degrees: with a positive X to its own left, with a positive Y upward.</summary>
    public void Rotate(Vector2 angleDelta)
    {
        var (across, up) = (m_CurrRotateAngle.X + angleDelta.X, Within(verticalAngleRange, m_CurrRotateAngle.Y + angleDelta.Y));
        if (horizontalAngleRange is { Used: true, Value: { } range }) across = Within(range, across);
        m_CurrRotateAngle = new Vector2(across, up);
        var level = Vector3.Transform(m_FollowInitOffset, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -across * Angles.ToRadians));
        var side = Vector3.Cross(level, Vector3.UnitY);
        if (side == Vector3.Zero) return;
        var direction = Vector3.Transform(level, Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), up * Angles.ToRadians));
        m_ExpectedOffset = Vector3.Normalize(direction) * m_ExpectedDistance;
    }

    /// <summary>Glides back to where it began.</summary>
    public void ReturnInitPosition()
    {
        if (FollowTargetTrans is null) return;
        (m_ExpectedOffset, m_ExpectedDistance, m_CurrRotateAngle) = (m_FollowInitOffset, m_FollowInitOffset.Length(), Vector2.Zero);
    }

    public override void OnAfterFrame()
    {
        if (!m_Inited || FollowTargetTrans is not { } target) return;
        m_FollowTargetPos = target.ToWorld(m_FollowTargetOffset);
        var offset = m_ExpectedOffset;
        var isObstructed = IsObstructed(target, ref offset);
        if (followDumpping.Used)
        {
            var current = Transform.Position - m_FollowTargetPos;
            if (LumoMath.Approximately(current, offset, Near)) return;
            var share = Math.Clamp(followDumpping.Value * Time.Delta, 0, 1);
            offset = isObstructed ? Vector3.Lerp(current, offset, share) : Swing(current, offset, share);
        }
        Transform.Position = m_FollowTargetPos + offset;
        // A camera sees what is behind its object's back.
        if (Object.Get<Camera>() is null && Object.Get<VirtualCamera>() is null) Transform.LookAt(m_FollowTargetPos);
        else Transform.LookFrom(Transform.Position, m_FollowTargetPos);
        OnMoveEvent?.Invoke(this);
    }

    private bool IsObstructed(Transform target, ref Vector3 offset)
    {
        if (!obstructionLayerMask.Used || offset == Vector3.Zero) return false;
        var ray = new Ray(m_FollowTargetPos, Vector3.Normalize(offset));
        if (!Colliders.Raycast(ray, out var hit, m_ExpectedDistance, obstructionLayerMask.Value) || hit.Object.Transform == target) return false;
        offset = hit.Point - m_FollowTargetPos;
        return true;
    }

    /// <summary>Turns the direction and changes the length together.</summary>
    private static Vector3 Swing(Vector3 from, Vector3 to, float share)
    {
        var (near, far) = (from.Length(), to.Length());
        if (near < Near || far < Near) return Vector3.Lerp(from, to, share);
        var (start, end) = (from / near, to / far);
        var axis = Vector3.Cross(start, end);
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(start, end));
        if (angle < Near) return Vector3.Lerp(from, to, share);
        // Opposite directions have no shortest way: round about the upright axis.
        if (axis.Length() < Near) axis = Vector3.UnitY;
        var direction = Vector3.Transform(start, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share));
        return direction * float.Lerp(near, far, share);
    }

    private static float Within(LumoFloatRange range, float value) =>
        Math.Clamp(value, Math.Min(range.From, range.To), Math.Max(range.From, range.To));
}
