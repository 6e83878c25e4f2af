using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>A ring that blinks on a place, and an arrow that nods at it. Places are those of the world.</summary>
public class QVGuideCircle : Component
{
    private const int UsualBlinks = 8;
    private const float Near = 80, Far = 140;

    private RoutineHandle? m_CircleRoutine;

    /// <summary>Moves while it is seen.</summary>
    [Setting] public TweenPosition targetArrow { get; set; } = null!;

    [Setting] public SceneObject targetCircle { get; set; } = null!;

    [Setting] public Vector3 m_TipPos { get; set; }

    [Setting] public GuideArrowType m_ArrowType { get; set; }

    [Setting] public bool ArrowEnable { get; set; } = true;

    /// <summary>Stored only.</summary>
    [Setting] public bool CircleEnable { get; set; } = true;

    public void SetArrowEnable(bool enable) => ArrowEnable = enable;

    public void SetCircleEnable(bool enable) => CircleEnable = enable;

    public void SetTipPosition(Vector3 position, GuideArrowType arrowType) => (m_TipPos, m_ArrowType) = (position, arrowType);

    public void ShowTip(Vector3 position, GuideArrowType arrowType)
    {
        SetTipPosition(position, arrowType);
        ShowTip(UsualBlinks);
    }

    /// <summary>At the place that was set last.</summary>
    /// <param name="count">How often the ring comes or goes before all of it leaves; 0 for ever.</param>
    public void ShowTip(int count)
    {
        HideTip();
        InitPosition();
        targetArrow.Object.SetActive(ArrowEnable);
        m_CircleRoutine = StartRoutine(ShowCircle(count));
    }

    public void HideTip()
    {
        StopRoutine(m_CircleRoutine);
        targetArrow.Object.SetActive(false);
        targetCircle.SetActive(false);
    }

    /// <summary>Puts the ring on its place and the arrow beside it.</summary>
    public void InitPosition()
    {
        targetCircle.Transform.Position = m_TipPos;
        var place = targetCircle.Transform.LocalPosition;
        (Vector3 Side, float Turn)? look = m_ArrowType switch
        {
            GuideArrowType.Left => (-Vector3.UnitX, -90),
            GuideArrowType.Right => (Vector3.UnitX, 90),
            GuideArrowType.Up => (Vector3.UnitY, 180),
            GuideArrowType.Down => (-Vector3.UnitY, 0),
            _ => null,
        };
        if (look is not var (side, turn)) return;
        targetArrow.Init(place + side * Far, place + side * Near, 0.5f);
        targetArrow.Transform.LocalEuler = new Vector3(0, 0, turn);
    }

    private IEnumerator ShowCircle(int count)
    {
        yield return new WaitSeconds(0.25);
        targetCircle.SetActive(true);
        for (var blinks = 0; count <= 0 || blinks < count; blinks++)
        {
            yield return new WaitSeconds(0.5);
            targetCircle.SetActive(!targetCircle.ActiveSelf);
        }
        HideTip();
    }
}
