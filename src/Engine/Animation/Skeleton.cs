using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The bones below an object that its clips have moved so far, found by name. Knows how each rests, so that a clip without a word
/// about a bone puts it back.
/// </summary>
internal sealed class Skeleton(Component owner)
{
    private readonly List<Bone> _bones = [];
    private readonly Dictionary<string, int> _indices = [];

    /// <summary>Which bone each track of a clip moves. People outlive scenes, whose clips must be able to go.</summary>
    private readonly ConditionalWeakTable<AnimationClip, int[]> _tracks = [];

    private int _structure = -1;

    private record struct Bone(string Name, Transform? Transform, BonePose Rest, BonePose Target, BonePose Frozen);

    /// <summary>Remembers the pose as it is, as the start of a cross-fade.</summary>
    public void Freeze()
    {
        foreach (ref var bone in CollectionsMarshal.AsSpan(_bones))
            if (bone.Transform is not null) bone.Frozen = BonePose.Of(bone.Transform);
    }

    /// <summary>Poses everything for a time of a clip.</summary>
    /// <param name="clip">What to play.</param>
    /// <param name="time">In seconds.</param>
    /// <param name="share">How much of the clip is seen; the rest is the frozen pose.</param>
    public void Pose(AnimationClip clip, float time, float share = 1)
    {
        clip.Pose?.Invoke(owner.Object, time);
        if (!_tracks.TryGetValue(clip, out var indices)) _tracks.Add(clip, indices = Bind(clip));
        if (_structure != World.StructureVersion) FindBones();
        var bones = CollectionsMarshal.AsSpan(_bones);
        foreach (ref var bone in bones) bone.Target = bone.Rest;
        for (var i = 0; i < indices.Length; i++)
        {
            ref var bone = ref bones[indices[i]];
            bone.Target = clip.Tracks[i].At(time, bone.Rest);
        }
        foreach (ref var bone in bones)
        {
            if (bone.Transform is null) continue;
            bone.Transform.SetPose(share >= 1 ? bone.Target : BonePose.Mix(bone.Frozen, bone.Target, share));
        }
    }

    private int[] Bind(AnimationClip clip)
    {
        _structure = -1;
        return Array.ConvertAll(clip.Tracks, track =>
        {
            if (_indices.TryGetValue(track.Bone, out var known)) return known;
            _indices.Add(track.Bone, _bones.Count);
            _bones.Add(new Bone(track.Bone, null, default, default, default));
            return _bones.Count - 1;
        });
    }

    /// <summary>After anything in the world changed: bones come and go with skeletons and dresses.</summary>
    private void FindBones()
    {
        _structure = World.StructureVersion;
        var bones = CollectionsMarshal.AsSpan(_bones);
        foreach (ref var bone in bones)
            if (bone.Transform is { Object.IsDestroyed: true } || bone.Transform?.Root != owner.Transform.Root) bone.Transform = null;
        var missing = 0;
        foreach (ref readonly var bone in bones)
            if (bone.Transform is null) missing++;
        // A prop's own object often has the name of its only bone; the one below is meant.
        if (missing > 0) FindBelow(owner.Transform, ref missing);
        if (missing > 0) Take(owner.Transform, ref missing);
    }

    private void FindBelow(Transform at, ref int missing)
    {
        for (var i = 0; i < at.ChildCount && missing > 0; i++)
        {
            Take(at.Child(i), ref missing);
            FindBelow(at.Child(i), ref missing);
        }
    }

    private void Take(Transform at, ref int missing)
    {
        if (!_indices.TryGetValue(at.Object.Name, out var index)) return;
        ref var bone = ref CollectionsMarshal.AsSpan(_bones)[index];
        if (bone.Transform is not null) return;
        (bone.Transform, bone.Rest, bone.Frozen) = (at, at.Rest, BonePose.Of(at));
        missing--;
    }
}
