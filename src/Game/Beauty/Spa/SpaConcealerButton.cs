/*
 * Paints on the face where the dragged tool's tip meets it, and counts each blemish the tip
 * reaches. Work does both until none is left, then sets m_Finished, after which it does nothing
 * more. The step is reported only from OnDropped. The count lives in SpaData, so OnFirstFrame
 * empties it.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A sponge that wipes blemishes away.</summary>
public sealed class SpaConcealerButton : SpaDragButton
{
    /// <summary>So near, squared, a blemish counts as reached.</summary>
    private const float Reach = 0.004f;

    /// <summary>Powder around the tip.</summary>
    [Setting] public ParticleSystem m_Particle = null!;

    private LumoMakeupPaintKit m_MainMakeupKit = null!;
    private bool m_Finished;

    /// <summary>
    /// Looked up at each use, so it follows whoever is chosen at that moment.
    /// </summary>
    private static SpaItemData Blemishes => Data.ConcealerPosition(Data.CurRoleIsGirl);

    public override Vector2? Goal => Blemishes.Next is { } point ? OnScreen(point) : null;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Blemishes.Clear();
        m_MainMakeupKit = Character.MainPaintKit;
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        base.OnQVDragStart(e);
        LumoAudio.PlayOnTarget(Object, "sound_effect/spa_09_concealer", loop: true);
        Character.InitConcealer();
    }

    protected override void Work()
    {
        if (m_Finished) return;
        if (!TryTip(out var hit))
        {
            m_MainMakeupKit.PaintEnd();
            m_Particle.Stop();
            return;
        }
        m_MainMakeupKit.Paint(hit.TexturePoint);
        if (!m_Particle.IsEmitting) m_Particle.Play();
        var points = Blemishes;
        if (!points.IsAllFinished())
        {
            // Of two in reach only the first counts, done or not.
            var reached = SpaFacePoints.FindNear(points.m_PosData, hit.TexturePoint, Reach);
            // A negative index means that no blemish is in reach.
            if (reached >= 0) points.AddFinished(reached);
        }
        // Asked again because the blemish just added may be the last: then this same call ends the
        // step.
        if (!points.IsAllFinished()) return;
        m_Finished = true;
        Character.EraseTextures(SpaCategory.Concealer);
        Character.PlayFaceEffect();
    }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        m_MainMakeupKit.PaintEnd();
        m_Particle.Stop();
    }

    protected override void OnDropped()
    {
        // Dropped too early, the tool reports nothing, and the count isn't cleared here.
        if (m_Finished) m_NextSingal.Dispatch(m_category);
    }
}
