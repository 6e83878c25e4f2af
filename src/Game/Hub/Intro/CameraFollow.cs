using Engine;

namespace Game.Hub;

/// <summary>Lets a camera follow an animated rig: one object gives its place, another what it looks at.</summary>
public sealed class CameraFollow : Component
{
    private const float Lens = 34;

    /// <summary>The rig's movements are framed for such a screen. A narrower one shows as much from side to side.</summary>
    private const float FramedFor = 16f / 9;

    [Setting] public AnimationPlayer rig = null!;
    [Setting] public SceneObject eye = null!;
    [Setting] public SceneObject target = null!;

    private Camera? _camera;
    private bool _isFollowing;

    private Camera Followed => _camera = Living(_camera) ?? Camera.Main!;

    /// <summary>Another one than the main camera.</summary>
    public void SetCamera(Camera camera) => _camera = camera;

    /// <param name="name">Of the rig's clip.</param>
    /// <param name="share">Where in it to begin, 0 to 1.</param>
    public void Play(string name, float share = 0)
    {
        if (rig[name] is not { } state) return;
        state.Time = share * state.Length;
        _isFollowing = rig.Play(name);
    }

    /// <summary>The camera stays where it is.</summary>
    public void Stop() => _isFollowing = false;

    /// <summary>Takes one moment of a movement, and stays there.</summary>
    /// <param name="share">0 to 1.</param>
    public void Sample(string name, float share)
    {
        if (rig[name] is not { } state) return;
        rig.Play(name);
        state.Time = share * state.Length;
        rig.Sample();
        Place();
        Stop();
    }

    /// <summary>After the rig has moved.</summary>
    public override void OnAfterFrame()
    {
        var halfHeight = MathF.Tan(Lens / 2 * Angles.ToRadians) * MathF.Max(1, FramedFor / Followed.Aspect);
        Followed.FieldOfView = 2 * MathF.Atan(halfHeight) / Angles.ToRadians;
        if (_isFollowing) Place();
    }

    private void Place() => Followed.Transform.LookFrom(eye.Transform.Position, target.Transform.Position);
}
