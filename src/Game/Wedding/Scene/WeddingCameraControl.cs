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

    [Setting] public Camera m_MainCamera = null!;

    /// <summary>Where the camera is at rest.</summary>
    [Setting] public SceneObject m_DefaultPalace = null!;

    private CameraAnimationControl? m_CameraAniamtion;

    public CameraAnimationControl? CameraAnimation => Living(m_CameraAniamtion);

    public void Play(string animationName) => Replace(animationName, m_MainCamera).Play();

    /// <summary>A routine that ends when the way has been gone.</summary>
    public IEnumerator WaitForPlay(string animationName) => Replace(animationName, m_MainCamera).WaitForPlay();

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
        return m_CameraAniamtion = CameraAnimationControl.Create(path, camera, Object);
    }

    /// <summary>Back to rest: softly from near, with a cut from afar.</summary>
    public void MoveDefault()
    {
        Stop();
        var (camera, rest) = (m_MainCamera.Transform, m_DefaultPalace.Transform);
        Tweens.Cancel(camera.Object);
        var seconds = Pace * Vector3.Distance(camera.Position, rest.Position);
        if (seconds > LongestWay)
        {
            (camera.Position, camera.Rotation) = (rest.Position, rest.Rotation);
            return;
        }
        Tweens.Move(camera.Object, rest.Position, seconds);
        Tweens.Rotate(camera.Object, rest.Euler, seconds);
    }
}
