using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Base of tools that wipe a problem away where they pass. Once all its points were touched, the rest of it goes, too.</summary>
public abstract class SpaWipeButton : SpaPointButton
{
    private LumoMakeupPaintKit m_MainMakeupKit = null!;
    private bool m_Finished;

    protected abstract SpaItemData Points { get; }

    /// <summary>While it is in the hand.</summary>
    protected abstract string Sound { get; }

    public override Vector2? Goal => Points.Next is { } point ? OnScreen(Character.Paint.SkinBelow(point)) : null;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Points.Clear();
        m_MainMakeupKit = Character.MainPaintKit;
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        base.OnQVDragStart(e);
        // Another tool of the same shelf may have left the kit on its own layer.
        Prepare();
        LumoAudio.PlayOnTarget(Object, Sound, loop: true);
    }

    /// <summary>Lets the face's kit erase this problem.</summary>
    protected abstract void Prepare();

    protected override void Work()
    {
        if (m_Finished) return;
        var touches = TryTip(out var hit);
        OnWorking(touches);
        if (!touches)
        {
            m_MainMakeupKit.PaintEnd();
            return;
        }
        hit = hit with { TexturePoint = Character.Paint.SeenOn(hit.TexturePoint) };
        m_MainMakeupKit.Paint(hit.TexturePoint);
        if (FindReached(hit) is not (>= 0 and var reached)) return;
        Points.AddFinished(reached);
        OnReached(reached);
        if (!Points.IsAllFinished()) return;
        m_Finished = true;
        Character.Keep(m_category);
        Character.EraseTextures(m_category);
        Character.PlayFaceEffect();
    }

    /// <summary>Each frame until the problem is gone.</summary>
    protected virtual void OnWorking(bool touches) { }

    /// <param name="point">Its number in <see cref="Points"/>.</param>
    protected virtual void OnReached(int point) { }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        m_MainMakeupKit.PaintEnd();
    }

    protected override void OnDropped()
    {
        if (m_Finished) m_NextSingal.Dispatch(m_category);
    }
}
