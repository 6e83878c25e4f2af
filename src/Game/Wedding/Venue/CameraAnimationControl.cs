using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A camera's way as a clip: its child "camera" moves, and looks at its child "cameratarget".</summary>
public sealed class CameraAnimationControl : Component
{
    private Transform? camMove, camFocus;
    private Camera? m_MainCamera;
    private AnimationPlayer? m_Animation;
    private bool m_Inited, m_InPLay;

    /// <summary>Where the camera comes from, and how much of that way lies behind it.</summary>
    private (Vector3 Place, Quaternion Turn) _origin;
    private float _arrived = 1;

    /// <summary>Whoever is to fill the picture: then the clip tells only from which side they are looked at. None for the way as it was made.</summary>
    internal GroupFrame? People { get; set; }

    /// <param name="path">Of the file with the clip.</param>
    /// <param name="camera">To be led; none for the main one.</param>
    /// <param name="parent">The way counts from there.</param>
    public static CameraAnimationControl Create(string path, Camera? camera, SceneObject parent)
    {
        Log.Debug($"CameraAnimationControl path = {path}");
        var rig = LumoLoad.InstantiateOrCreate<CameraAnimationControl>(path, parent, TransStayOption.Non);
        if (Resources.LoadAll<AnimationClip>(path) is [var clip, ..])
        {
            // Who draws only when asked to takes photographs, at any moment of the way.
            var rests = RestingWay.IsBetter && camera is not { Enabled: false };
            rig.Object.GetOrAdd<AnimationPlayer>().Clip = rests ? RestingWay.Of(clip) : clip;
        }
        else Log.Error($"There is no way for a camera in {path}");
        rig.Init(camera);
        return rig;
    }

    /// <summary>For all that is played from now on; 1 as it was made.</summary>
    public void SetSpeed(float speed)
    {
        if (m_Animation?[null] is { } state) state.Speed = speed;
    }

    /// <summary>Only the first call counts.</summary>
    public void Init(Camera? camera)
    {
        if (m_Inited) return;
        m_Inited = true;
        (camMove, camFocus) = (Object.FindBelow("camera")?.Transform, Object.FindBelow("cameratarget")?.Transform);
        (m_MainCamera, m_Animation) = (camera ?? Camera.Main, Get<AnimationPlayer>());
        m_Animation?.PlaysAutomatically = false;
    }

    /// <summary>The camera stays at the end of the way until <see cref="Stop"/>.</summary>
    public void Play()
    {
        if (m_Animation is null) return;
        m_Animation.Play(null, forward: true);
        m_InPLay = true;
    }

    /// <summary>A routine that ends with the way, and takes a frame at least.</summary>
    public IEnumerator WaitForPlay()
    {
        m_InPLay = true;
        if (m_Animation is not null) yield return m_Animation.WaitForPlay(null, forward: true);
        yield return null;
    }

    /// <summary>The camera comes from somewhere else while the rig may already play, without a cut.</summary>
    public void ComeFrom(SceneObject view, double delay, double seconds)
    {
        (_origin, _arrived, m_InPLay) = ((view.Transform.Position, view.Transform.Rotation), 0, true);
        Tweens.Value(0, 1, seconds, share => _arrived = share, this).With(Ease.InOutSine).After(delay);
        UpdatePosition();
    }

    public void Stop()
    {
        m_Animation?.Stop();
        m_InPLay = false;
    }

    /// <summary>After the clip has moved the rig.</summary>
    public override void OnAfterFrame()
    {
        if (m_InPLay) UpdatePosition();
    }

    /// <summary>Puts the camera where the rig is now.</summary>
    public void UpdatePosition()
    {
        if (!Alive(m_MainCamera) || camMove is null || camFocus is null) return;
        var camera = m_MainCamera.Transform;
        var (eye, goal) = (camMove.Position, camFocus.Position);
        if (People is { } people) eye.Y = Math.Max(eye.Y, goal.Y + people.LeastSlope * MathF.Abs(eye.Z - goal.Z));
        camera.LookFrom(eye, goal);
        People?.Fill(m_MainCamera);
        if (_arrived >= 1) return;
        (camera.Position, camera.Rotation) =
            (Vector3.Lerp(_origin.Place, camera.Position, _arrived), Quaternion.Slerp(_origin.Turn, camera.Rotation, _arrived));
    }

    /// <summary>Shows one moment of the way.</summary>
    /// <param name="normalizedTime">0 to 1.</param>
    public void Sample(float normalizedTime)
    {
        m_Animation?.Sample(normalizedTime, normalized: true);
        UpdatePosition();
    }
}
