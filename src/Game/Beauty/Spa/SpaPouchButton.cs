/*
 * Rolls a dragged tool over the eye bags and ends the step once all their points are reached.
 * OnFirstFrame clears the points and fetches the paint kit before Work paints with it. Work sets
 * m_Finished at the last point, but OnDropped reports the step as done only when the tool is let
 * go.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A cool roller that smooths the skin below tired eyes.</summary>
public sealed class SpaPouchButton : SpaDragButton
{
    /// <summary>So near, squared, an eye counts as reached.</summary>
    private const float Reach = 0.0005f;

    private LumoMakeupPaintKit m_MainMakeupKit = null!;
    private bool m_Finished;

    private static SpaItemData EyeBags => Data.PouchPosition(Data.CurRoleIsGirl);

    public override Vector2? Goal => EyeBags.Next is { } point ? OnScreen(point) : null;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EyeBags.Clear();
        m_MainMakeupKit = Character.MainPaintKit;
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        base.OnQVDragStart(e);
        Character.ShowPouchGuide();
        // Another tool of the same shelf may have left the kit on its own layer.
        Character.InitPouch();
        LumoAudio.PlayOnTarget(Object, "sound_effect/spa_08_eyebags", loop: true);
    }

    protected override void Work()
    {
        if (m_Finished) return;
        if (!TryTip(out var hit))
        {
            m_MainMakeupKit.PaintEnd();
            return;
        }
        var points = EyeBags;
        if (points.IsAllFinished()) return;
        m_MainMakeupKit.Paint(hit.TexturePoint);
        // A negative index means no open point is near enough; Reach is squared, so 0.0005 allows
        // about 0.022 in texture coordinates.
        if (points.FindOpen(hit.TexturePoint, Reach) is not (>= 0 and var reached)) return;
        points.AddFinished(reached);
        Character.ShowPouchGuide();
        if (!points.IsAllFinished()) return;
        // From now on Work returns at once, so the erasing and the effect below run only once.
        m_Finished = true;
        Character.EraseTextures(SpaCategory.Pouch);
        Character.PlayFaceEffect();
    }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        m_MainMakeupKit.PaintEnd();
        Character.HidePouchGuide();
    }

    protected override void OnDropped()
    {
        // Dropped too early, it reports nothing, and the finished points still count in the next
        // drag.
        if (m_Finished) m_NextSingal.Dispatch(m_category);
    }
}
