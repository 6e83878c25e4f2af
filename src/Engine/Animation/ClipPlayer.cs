namespace Engine;

/// <summary>Base of what poses its object, and what hangs below, from clips, once a frame.</summary>
public abstract class ClipPlayer : Component
{
    private static readonly List<ClipPlayer> Active = [];

    private Skeleton? _skeleton;

    /// <summary>Follows real time, for the interface of a game that stands still.</summary>
    [Setting] public bool IgnoresTimeScale { get; set; }

    private protected Skeleton Skeleton => _skeleton ??= new Skeleton(this);

    public override void OnActivated() => Active.Add(this);

    public override void OnDeactivated() => Active.Remove(this);

    internal abstract void Advance(float delta);

    /// <summary>Calls what the clip asks for between two moments of its playing time.</summary>
    private protected void RunEvents(AnimationClip clip, double from, double to)
    {
        if (clip.Events.Length == 0 || clip.Length <= 0 || to <= from) return;
        foreach (var e in clip.Events)
        {
            var rounds = clip.Loops ? Math.Floor(from / clip.Length) : 0;
            for (var at = e.Time + rounds * clip.Length; at <= to; at += clip.Length)
            {
                if (at > from || (from == 0 && at == 0)) ClipCalls.Run(Object, e);
                if (!clip.Loops) break;
            }
        }
    }

    internal static void AdvanceAll()
    {
        for (var i = 0; i < Active.Count; i++) Guard.Call(Active[i], static p => p.Advance(p.IgnoresTimeScale ? Time.RealDelta : Time.Delta));
    }

    internal static void Reset() => Active.Clear();
}
