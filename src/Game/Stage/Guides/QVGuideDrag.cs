/*
 * Shows a drag gesture again and again: Play stores the two ends, activates the object and starts
 * DragRoutine, which moves the whole object while it switches only the hand's picture on and off.
 * Stop ends both the routine and the move, and Play calls it first, so two drags never compete for
 * one position.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>A hand that presses, picture by picture, and drags from one place in the world to another.</summary>
public sealed class QVGuideDrag : Component
{
    private RoutineHandle? m_DragRoutine;

    [Setting] public Image m_HandeImage { get; set; } = null!;

    /// <summary>How it presses.</summary>
    [Setting] public List<Sprite> m_SpriteList { get; set; } = [];

    /// <summary>How often it drags, unless it does so for ever.</summary>
    [Setting] public int FingerMaxNum { get; set; } = 3;

    public bool FingerLoop { get; private set; }
    public Vector3 FingerStartPos { get; private set; }
    public Vector3 FingerEndPos { get; private set; }

    public void Play(Vector3 start, Vector3 end, bool loop)
    {
        Stop();
        (FingerStartPos, FingerEndPos, FingerLoop) = (start, end, loop);
        Transform.Position = start;
        Object.SetActive(true);
        m_DragRoutine = StartRoutine(DragRoutine());
    }

    public void Stop()
    {
        QVAction.Stop(Object);
        StopRoutine(m_DragRoutine);
        Object.SetActive(false);
    }

    private IEnumerator DragRoutine()
    {
        m_HandeImage.Object.SetActive(false);
        yield return new WaitSeconds(0.1);
        for (var count = 0; FingerLoop || count < FingerMaxNum; count++)
        {
            // The previous pass left the object at the end, so each pass starts by putting it
            // back.
            Transform.Position = FingerStartPos;
            m_HandeImage.Object.SetActive(true);
            foreach (var sprite in m_SpriteList)
            {
                m_HandeImage.Sprite = sprite;
                yield return new WaitSeconds(0.1);
            }
            yield return new WaitSeconds(0.3);
            QVAction.Move(Object, FingerEndPos, 0.8f);
            // Longer than the 0.8 given to the move, so the hand rests at its goal before it
            // vanishes. With three sprites a pass takes 0.3 + 0.3 + 1.3 + 0.3 = 2.2 seconds.
            yield return new WaitSeconds(1.3);
            m_HandeImage.Object.SetActive(false);
            yield return new WaitSeconds(0.3);
        }
        Object.SetActive(false);
    }
}
