using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Lips that meet give way to each other, half each. Clips bring both a little too near, or the sky would be seen between them; without this the
/// mouths would go through each other there, as a ragged red spot in the middle of the kiss.
/// </summary>
public sealed class MeetingLips : Component
{
    /// <summary>Where everybody's pursed lips end, from the joint of the head, in metres.</summary>
    private static readonly Vector3 Ends = new(0, 0.069f, 0.1286f);

    /// <summary>In metres: from the first distance on lips begin to part, at the second they are apart; and so far around them skin gives way, but no nose.</summary>
    private const float Parting = 0.01f, Apart = 0.02f, Reach = 0.03f;

    private LumoRoleEntity? _other;

    public static void Between(LumoRoleEntity one, LumoRoleEntity other) => (one.Object.Get<MeetingLips>() ?? one.Object.Add<MeetingLips>())._other = other;

    public override void OnAfterFrame() => Meet();

    /// <summary>At once, for a picture that is taken before the next frame.</summary>
    public void Meet()
    {
        if (_other is not { Object.IsDestroyed: false } other || Get<LumoRoleEntity>() is not { } one) return;
        if (one.Body.GetBone(LumoRoleBoneID.Head) is not { } head || other.Body.GetBone(LumoRoleBoneID.Head) is not { } otherHead) return;
        var size = head.WorldScale.X;
        Vector3 lips = LipsOf(head), otherLips = LipsOf(otherHead), middle = (lips + otherLips) / 2;
        var meeting = Math.Clamp((Apart - Vector3.Distance(lips, otherLips) / size) / (Apart - Parting), 0, 1);
        var across = Vector3.Normalize((otherHead.Position - head.Position) with { Y = 0 });
        Show(one, across, middle, meeting * Reach * size);
        Show(other, -across, middle, meeting * Reach * size);
    }

    private static Vector3 LipsOf(Transform head) => head.Position + Vector3.Transform(Ends * head.WorldScale.X, head.Rotation);

    private static void Show(LumoRoleEntity person, Vector3 ahead, Vector3 middle, float reach)
    {
        if (person.Body.GetRenderer(LumoRoleRendererID.Head)?.Material is not { } skin) return;
        skin.SetVector("_Touched", new Vector4(ahead, -Vector3.Dot(ahead, middle)));
        skin.SetVector("_TouchedAt", new Vector4(middle, reach));
    }
}
