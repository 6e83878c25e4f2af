using Engine;
using Game.Jobs;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>What was done on the face belongs to the couple's job: it is done on every later visit, too.</summary>
public sealed partial class SpaCharacterControl
{
    private const double GlowSeconds = 2;

    private static readonly List<SpaCategory> NoTools = [];

    [Inject] public GameTaskManager TaskManager { get; set; } = null!;

    private ParticleSystem? _shine;

    /// <summary>Every treatment was given.</summary>
    public bool IsFinished { get; private set; }

    private List<SpaCategory> Done => TaskRecordModel.CurSelectTask?.SpaDone ?? NoTools;

    /// <summary>Steps and pimples as an earlier visit has left them.</summary>
    private void Remember()
    {
        pimples = Face.PimplesSeen;
        InitPimpleData();
        if (Done.Contains(SpaCategory.Pimple)) m_PimpleData.AddRange(Enumerable.Range(0, pimples.Length));
        if (Done.Contains(SpaCategory.PimpleSwab)) m_PimpleSwabData.AddRange(Enumerable.Range(0, pimples.Length));
        foreach (var step in Face.Steps)
            if (step == SpaCategory.Pimple ? ArePimplesGone : Done.Contains(step)) Finish(step);
    }

    /// <param name="tool">The step, or the swab of the pimples.</param>
    public bool IsDone(SpaCategory tool) =>
        tool is SpaCategory.Pimple or SpaCategory.PimpleSwab ? HasTreatedAll(tool) : finishList.Contains(tool);

    /// <summary>The couple has come for it, and it is still to do.</summary>
    /// <param name="tool">The step, or the swab of the pimples.</param>
    public bool IsWished(SpaCategory tool)
    {
        var step = tool == SpaCategory.PimpleSwab ? SpaCategory.Pimple : tool;
        return !IsDone(tool) && TaskManager.GetCurSceneTaskItem(isGirl)?.TaskTargetItems.Exists(t => t.TargetItem == step.GetTypeName()) == true;
    }

    /// <summary>One of its tools is. Popped pimples still want the swab.</summary>
    public bool IsStepWished(SpaCategory step) => IsWished(step) || (step == SpaCategory.Pimple && IsWished(SpaCategory.PimpleSwab));

    /// <summary>A step is done. With the last one the face begins to shine.</summary>
    public void Finish(SpaCategory step)
    {
        if (!finishList.Contains(step)) finishList.Add(step);
        if (_shine is not null && (step is SpaCategory.Cleanser or SpaCategory.Cleanser_Boy)) LayLight();
        if (IsFinished || !SpaData.CompleteAllTask(this)) return;
        IsFinished = true;
        if (_shine is not null) Shine();
    }

    /// <summary>It glitters for a while: so much nicer than before.</summary>
    public void Glow()
    {
        if (IsFinished) return;
        _shine!.Play();
        Tweens.Call(GlowSeconds, () =>
        {
            if (!IsFinished) _shine.Stop();
        }, Object);
    }

    /// <summary>Light lies on the skin, and it glitters.</summary>
    private void Shine()
    {
        _shine!.Play();
        LayLight();
    }

    /// <summary>Washed skin has it, too.</summary>
    private void LayLight() => Lay(Face.Light, SpaCategory.None.GetPaintLayer());

    /// <summary>A tool has done all its work here. It is stored while the tool is still in the hand, for the game may end before it is put down.</summary>
    /// <param name="tool">The step, or the swab of the pimples.</param>
    public void Keep(SpaCategory tool)
    {
        if (Done.Contains(tool) || TaskRecordModel.CurSelectTask is not { } job) return;
        TaskRecordModel.Change(() => job.SpaDone.Add(tool));
    }

    /// <summary>The face is full of cream. Should the game end before the shower has come, it will be full again.</summary>
    public void KeepCream(SpaCategory step)
    {
        if (TaskRecordModel.CurSelectTask is { } job && !job.SpaCreamed.Contains(step)) TaskRecordModel.Change(() => job.SpaCreamed.Add(step));
    }

    /// <summary>Whether an earlier visit has left it so.</summary>
    public bool WantsCreamBack(SpaCategory step) =>
        !HasCream && !Done.Contains(step) && TaskRecordModel.CurSelectTask?.SpaCreamed.Contains(step) == true;
}
