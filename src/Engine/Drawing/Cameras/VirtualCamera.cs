namespace Engine;

/// <summary>
/// A place and lens that the scene's <see cref="CameraBrain"/> gives to its camera while this one is active and has the highest priority.
/// </summary>
public sealed class VirtualCamera : Component
{
    internal static readonly List<VirtualCamera> Active = [];

    [Setting] public int Priority { get; set; }

    [Setting] public float FieldOfView { get; set; } = 40;

    [Setting] public float NearPlane { get; set; } = 0.1f;

    public override void OnActivated() => Active.Add(this);

    public override void OnDeactivated() => Active.Remove(this);

    /// <summary>Of equal ones, the one switched on last.</summary>
    internal static VirtualCamera? Highest
    {
        get
        {
            VirtualCamera? best = null;
            foreach (var camera in Active)
                if (best is null || camera.Priority >= best.Priority) best = camera;
            return best;
        }
    }
}
