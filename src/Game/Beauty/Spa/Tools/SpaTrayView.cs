using System.Collections;
using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>A tray that slides in to take back what lay on the face. Its places are points of the canvas.</summary>
public sealed class SpaTrayView : Component
{
    public const string TemplatePath = "spa_tray", StripTemplatePath = "spa_tray_strip";

    private const float SecondsPerUnit = 0.5f / 768;

    /// <summary>Where it starts, where it goes when it hides, where it rests.</summary>
    [Setting] public Vector3 m_StartPos;
    [Setting] public Vector3 m_EndPos;
    [Setting] public Vector3 m_TartetPos;

    /// <summary>Where things are laid.</summary>
    [Setting] public SceneObject[] m_IconPosTranses = [];

    private Canvas? rendreCanvas;

    public void Show(Action? endAction = null)
    {
        Transform.LocalPosition = GetRealPos(m_StartPos);
        StartRoutine(MoveTo(GetRealPos(m_TartetPos), endAction));
    }

    public void Hide(Action? endAction = null) => StartRoutine(MoveTo(GetRealPos(m_EndPos), endAction));

    /// <summary>From the canvas into the tray's own surroundings.</summary>
    private Vector3 GetRealPos(Vector3 p)
    {
        rendreCanvas ??= GetInParents<Canvas>()!;
        return Transform.Parent!.ToLocal(rendreCanvas.Transform.ToWorld(p));
    }

    private IEnumerator MoveTo(Vector3 p, Action? endAction)
    {
        Tweens.Cancel(Object);
        var seconds = Vector3.Distance(Transform.LocalPosition, p) * SecondsPerUnit;
        Tweens.MoveLocal(Object, p, seconds).With(Ease.OutQuad);
        yield return new WaitSeconds(seconds);
        endAction?.Invoke();
    }

    /// <summary>None beside the slots.</summary>
    public SceneObject? GetIconPosTrans(int index) => index >= 0 && index < m_IconPosTranses.Length ? m_IconPosTranses[index] : null;
}
