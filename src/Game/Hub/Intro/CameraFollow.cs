using Engine;

namespace Game.Hub;

/// <summary>Lets the main camera follow an animated rig: one object gives its place, another what it looks at.</summary>
public sealed class CameraFollow : Component
{
    private const float Lens = 34;

    [Setting] public AnimationPlayer rig = null!;
    [Setting] public SceneObject eye = null!;
    [Setting] public SceneObject target = null!;

    private bool _isFollowing;

    public override void OnFirstFrame() => Camera.Main!.FieldOfView = Lens;

    public void Play(string name)
    {
        if (rig[name] is not { } state) return;
        state.Time = 0;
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
        if (_isFollowing) Place();
    }

    private void Place() => Camera.Main!.Transform.LookFrom(eye.Transform.Position, target.Transform.Position);
}
