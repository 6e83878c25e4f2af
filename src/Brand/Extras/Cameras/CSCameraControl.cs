using System.Collections;
using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Keeps a scene's camera alive: it sways a little in a closed round, and flies to one of its viewpoints when asked.</summary>
public sealed class CSCameraControl : GameView
{
    private const float SwaySeconds = 3;

    /// <summary>One round, as shares of <see cref="movescale"/>; it ends where it began.</summary>
    private static readonly Vector3[] Legs =
        [new(1, 0, 0.5f), new(-1, 1, -0.5f), new(-1, -1, -0.5f), new(1, -1, 0.5f), new(1, 1, 0.5f), new(-1, 0, -0.5f)];

    private RoutineHandle? m_MoveRoutine;

    /// <summary>Places of the viewpoints in the parent's space.</summary>
    [Setting] public List<Vector3> m_CameraPos { get; set; } = [];

    /// <summary>Euler angles of the viewpoints, in the same order.</summary>
    [Setting] public List<Vector3> m_CameraAngel { get; set; } = [];

    /// <summary>How far it sways.</summary>
    [Setting] public float movescale { get; set; } = 0.3f;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_MoveRoutine = StartRoutine(Sway());
    }

    /// <summary>Flies to a viewpoint and sways there. Where there is none with this number it stays where it is.</summary>
    public void MoveIn(int index)
    {
        StopRoutine(m_MoveRoutine);
        QVAction.Stop(Object);
        m_MoveRoutine = StartRoutine(Fly(index));
    }

    private IEnumerator Fly(int index)
    {
        if (index < 0 || index >= m_CameraPos.Count || index >= m_CameraAngel.Count) yield break;
        movescale = index == 0 ? 0.5f : 0.2f;
        var seconds = index == 1 ? 1.2f : 0.8f;
        QVAction.MoveLocal(Object, m_CameraPos[index], seconds, Ease.InOutSine);
        QVAction.RotateTo(Object, m_CameraAngel[index], seconds, Ease.InOutSine);
        yield return new WaitSeconds(seconds);
        yield return Sway();
    }

    private IEnumerator Sway()
    {
        // Each leg begins where the last one was to end: what a frame rounds off would add up.
        var place = Transform.Position;
        while (true)
            foreach (var leg in Legs)
            {
                place += leg * movescale;
                QVAction.Move(Object, place, SwaySeconds);
                yield return new WaitSeconds(SwaySeconds);
            }
    }
}
