/*
 * Treats pimples one at a time as the tip reaches them, as squeezer or as swab depending on
 * m_category. A press sets up the paint kit; during a drag Work looks for an untreated pimple at
 * the tip and passes its index to Treat, which wipes it, records it and keeps the step after this
 * tool's last one. The records live in Character, not here, so OnDropped compares them with
 * m_Finished, noted when the drag began, to decide whether to dispatch.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>The squeezer, under which pimples pop, or the cotton swab that cares for the skin afterwards.</summary>
public sealed class SpaPimpleButton : SpaPointButton
{
    /// <summary>So near, squared, a pimple counts as reached.</summary>
    private const float Reach = 0.001f;

    /// <summary>The colours of its stamp; erasing needs none, but a kit without a pattern paints nothing.</summary>
    [Setting] public Texture canvasMask = null!;

    private LumoMakeupPaintKit m_MainMakeupKit = null!;
    private LumoMakeupPattern m_Patten = null!;
    private ParticleSystem? singleEffectParticle;
    /// <summary>
    /// Parallel arrays: one index means the same pimple in both, and it is also the number under
    /// which Character records it as treated.
    /// </summary>
    private Vector2[] pimples = [], _points = [];
    private bool m_Finished;

    private bool IsSwab => m_category == SpaCategory.PimpleSwab;

    public override Vector2? Goal
    {
        get
        {
            // The check of isCanDrag belongs to the loop condition, so a locked tool has no goal
            // at all.
            for (var i = 0; isCanDrag && i < pimples.Length; i++)
                if (!IsTreated(i)) return OnScreen(pimples[i]);
            return null;
        }
    }

    public override bool WorksAtTouch => true;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_Patten = new LumoMakeupPattern(canvasMask, LumoMakeupPattern.FillMode.BrushArea);
        singleEffectParticle = Object.Parent!.GetInChildren<ParticleSystem>();
        (pimples, _points) = (SpaData.Face.PimplesSeen, SpaData.Face.Pimples);
    }

    protected override void OnButtonPress(bool press)
    {
        base.OnButtonPress(press);
        if (press && Alive(Character)) InitMainMakeupKitData();
    }

    private void InitMainMakeupKitData()
    {
        m_MainMakeupKit = Character.MainPaintKit;
        Character.InitPimple();
        m_MainMakeupKit.SetCurrentCanvasLayer(m_category.GetPaintLayer());
        m_MainMakeupKit.CurrentPattern = m_Patten;
    }

    public static bool IsFinished() => Character.ArePimplesGone;

    private bool IsTreated(int index) => IsSwab ? Character.ContainsPimpleSwab(index) : Character.ContainsPimpleZhen(index);

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        base.OnQVDragStart(e);
        m_Finished = IsFinished();
        Character.ShowPimpleGuide(m_category);
    }

    protected override int FindReached(Vector2 place)
    {
        // Either position counts, and the first match in array order wins, not the nearest. Reach
        // is squared, so 0.001 stands for a distance of about 0.032.
        for (var i = 0; i < pimples.Length; i++)
            if (!IsTreated(i) && (Vector2.DistanceSquared(pimples[i], place) < Reach || Vector2.DistanceSquared(_points[i], place) < Reach)) return i;
        return -1;
    }

    protected override void Work()
    {
        if (TryTip(out var hit) && FindReached(hit) is >= 0 and var reached) Treat(reached);
        // What it left behind would look like a cloud beside an eye.
        if (singleEffectParticle is { } puff) puff.Transform.Position = InterfaceSpace.ToWorld(Tip);
    }

    private void Treat(int index)
    {
        // Read before the records change, so the face effect plays only for the pimple that
        // completes everything.
        var wasFinished = IsFinished();
        LumoAudio.PlaySound(IsSwab ? GameAudioId.spa_04_cottonswabs : GameAudioId.spa_03_acne);
        Character.WipePimple(index);
        if (IsSwab) Character.AddPimpleSwab(index);
        else
        {
            Character.AddPimple(index);
            Character.FeelPop();
        }
        Character.ShowPimpleGuide(m_category);
        singleEffectParticle?.Play();
        LumoAudio.PlaySound(GameAudioId.button_click_03);
        if (Character.HasTreatedAll(m_category)) Character.Keep(m_category);
        if (!wasFinished && IsFinished()) Character.PlayFaceEffect();
    }

    protected override void OnPutAway()
    {
        Character.HidePimpleGuide();
        base.OnPutAway();
    }

    protected override void OnDropped()
    {
        // A drag that began with everything finished must not dispatch again.
        if (m_Finished || !IsFinished()) return;
        isCanDrag = false;
        // The swab reports Pimple, too, since both tools lie on that step's shelf.
        m_NextSingal.Dispatch(SpaCategory.Pimple);
    }
}
