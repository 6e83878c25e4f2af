using System.Collections;
using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Leads the wedding's camera along one way at a time; the ways are clips in "camera/".</summary>
public sealed class WeddingCameraControl : GameView
{
    /// <summary>Seconds for each metre on the way back; beyond the limit it is a cut.</summary>
    private const float Pace = 0.25f, LongestWay = 1.8f;

    private const double QuickSeconds = 0.6;
    private const float NarrowShape = 1.5f;

    [Setting] public Camera m_MainCamera = null!;

    /// <summary>Where the camera is at rest.</summary>
    [Setting] public SceneObject m_DefaultPalace = null!;

    private CameraAnimationControl? m_CameraAniamtion;

    public CameraAnimationControl? CameraAnimation => Living(m_CameraAniamtion);

    /// <summary>How fast ways are gone from the next one on, so that cuts fall on beats.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The window is almost as high as wide: rows of people fill it from side to side, below much sky.</summary>
    internal bool IsNarrow => m_MainCamera.Aspect < NarrowShape;

    public void Play(string animationName) => Replace(animationName, m_MainCamera).Play();

    /// <summary>A routine that ends when the way has been gone.</summary>
    /// <param name="animationName">Path of the way.</param>
    /// <param name="people">See <see cref="CameraAnimationControl.People"/>.</param>
    internal IEnumerator WaitForPlay(string animationName, GroupFrame people)
    {
        var rig = Replace(animationName, m_MainCamera);
        rig.People = people;
        return rig.WaitForPlay();
    }

    /// <param name="animationName">Path of the way.</param>
    public IEnumerator WaitForPlay(string animationName) => Replace(animationName, m_MainCamera).WaitForPlay();

    /// <summary>Prepares a way, and lets the camera come there from somewhere else; <see cref="CameraAnimationControl.Play"/> begins it.</summary>
    public void ComeTo(string animationName, SceneObject from, double delay, double seconds)
    {
        var rig = Replace(animationName, m_MainCamera);
        rig.Sample(0);
        if (!RestingWay.IsBetter) rig.ComeFrom(from, delay, seconds);
    }

    /// <summary>Draws nearer or away, slowly unless a resting camera is better.</summary>
    /// <param name="from">One of the stage's views.</param>
    /// <param name="before">How far from that view it begins; like the way, as the camera sees it: -Z is nearer.</param>
    /// <param name="people">Fill the picture from where it begins; otherwise that is the view itself.</param>
    internal void Drift(SceneObject from, Vector3 before, Vector3 way, double seconds, GroupFrame? people = null)
    {
        Stop();
        Tweens.Cancel(m_MainCamera.Object);
        var camera = m_MainCamera.Transform;
        (camera.Position, camera.Rotation) = (from.Transform.Position, from.Transform.Rotation);
        people?.Fill(m_MainCamera);
        camera.Position += Vector3.Transform(before, camera.Rotation);
        Tweens.Move(camera.Object, camera.Position + Vector3.Transform(way, camera.Rotation), SecondsFor(seconds)).With(Ease.OutSine);
    }

    /// <summary>Fewer where a resting camera is better.</summary>
    internal static double SecondsFor(double seconds) => RestingWay.IsBetter ? Math.Min(seconds, QuickSeconds) : seconds;

    /// <summary>On from rest, until people fill the picture.</summary>
    internal void Approach(GroupFrame people, double seconds) =>
        Tweens.Move(m_MainCamera.Object, PlaceFor(m_DefaultPalace, people), seconds).With(Ease.InOutSine);

    /// <summary>From where people fill the picture, seen from the side of one of the stage's views.</summary>
    internal Vector3 PlaceFor(SceneObject view, GroupFrame people) => people.PlaceFor(m_MainCamera, view.Transform.Rotation, m_MainCamera.FieldOfView);

    public void Stop() => CameraAnimation?.Stop();

    /// <summary>Shows one moment of a way.</summary>
    /// <param name="animationName">Path of the way.</param>
    /// <param name="normalizedTime">0 to 1.</param>
    /// <param name="camera">Whose view it becomes, such as a photographer's.</param>
    public void Sample(string animationName, float normalizedTime, Camera camera) => Replace(animationName, camera).Sample(normalizedTime);

    private CameraAnimationControl Replace(string path, Camera camera)
    {
        if (CameraAnimation is { } old) SceneObject.Destroy(old.Object);
        Tweens.Cancel(m_MainCamera.Object);
        m_CameraAniamtion = CameraAnimationControl.Create(path, camera, Object);
        m_CameraAniamtion.SetSpeed(Speed);
        return m_CameraAniamtion;
    }

    /// <summary>Back to rest: softly from near, with a cut from afar.</summary>
    public void MoveDefault() => MoveDefault(null);

    /// <param name="people">Fill the picture, seen from the same side; otherwise the whole place is seen.</param>
    /// <param name="isCut">In any case.</param>
    internal void MoveDefault(GroupFrame? people, bool isCut = false)
    {
        Stop();
        var (camera, rest) = (m_MainCamera.Transform, m_DefaultPalace.Transform);
        var place = people is null ? rest.Position : PlaceFor(m_DefaultPalace, people);
        Tweens.Cancel(camera.Object);
        var seconds = Pace * Vector3.Distance(camera.Position, place);
        if (isCut || seconds > LongestWay)
        {
            (camera.Position, camera.Rotation) = (place, rest.Rotation);
            return;
        }
        Tweens.Move(camera.Object, place, seconds);
        Tweens.Rotate(camera.Object, rest.Euler, seconds);
    }
}
