using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Beauty;

/// <summary>Base of the tools that need time: a bar beside them fills while they work, anew with each drag.</summary>
public abstract class SpaTimedButton : SpaDragButton
{
    /// <summary>Of the bar, in a second.</summary>
    private const float Speed = 0.4f;

    /// <summary>How far above the screen's lower edge the bar begins to grow, and where it has its size, in layout units: below the shelf only a scrap of it would be seen.</summary>
    private const float Lowest = 30, Clear = 80;

    /// <summary>Its parent is the whole bar.</summary>
    [Setting] public Image m_Progress = null!;

    /// <summary>Where steam or scent comes out.</summary>
    [Setting] public SceneObject m_ParticlePos = null!;

    private float m_Amount;

    public override bool IsHeldStill => true;

    protected bool IsFull => m_Amount >= 1;

    protected abstract string Sound { get; }

    protected Vector2 Outlet => InterfaceSpace.ToScreen(m_ParticlePos.Transform.Position);

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        base.OnQVDragStart(e);
        m_Amount = m_Progress.FillAmount = 0;
        m_Progress.Object.Parent!.SetActive(true);
        FitBar();
        LumoAudio.PlayOnTarget(Object, Sound, loop: true);
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (IsInHand) FitBar();
    }

    private void FitBar()
    {
        var bar = m_Progress.Object.Parent!.Transform;
        var height = bar.Position.Y / InterfaceSpace.Scale + InterfaceSpace.Height / 2;
        bar.LocalScale = new Vector3(Math.Clamp((height - Lowest) / (Clear - Lowest), 0, 1));
    }

    protected void Advance()
    {
        if (IsFull) return;
        m_Progress.FillAmount = m_Amount = Math.Min(1, m_Amount + Time.Delta * Speed);
        if (IsFull) OnFull();
    }

    protected virtual void OnFull()
    {
        Character.Keep(m_category);
        Character.PlayFaceEffect();
    }

    protected override void OnPutAway()
    {
        m_Progress.Object.Parent!.SetActive(false);
        base.OnPutAway();
    }
}
