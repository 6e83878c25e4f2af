using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Keeps a picture turned to a point, after everything else has moved.</summary>
public sealed class GameImageLookAtCamera : Component
{
    /// <summary>In the world. The interface's viewers are far out along Z.</summary>
    [Setting] public Vector3 _dir { get; set; } = new(0, 0, 100);

    public override void OnAfterFrame() => Transform.LookAt(_dir);
}
