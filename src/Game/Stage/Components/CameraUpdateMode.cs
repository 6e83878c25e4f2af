namespace Game.Stage;

public enum CameraUpdateMode
{
    /// <summary>Each frame.</summary>
    Normal = 0,

    /// <summary>With the fixed steps of physics.</summary>
    AnimatePhysics = 1,
}
