using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Spins about its own axes.</summary>
public sealed class QVRotate : Component
{
    /// <summary>Degrees a second.</summary>
    [Setting] public float speed { get; set; } = 2;

    [Setting] public bool m_Rotate_X { get; set; }

    [Setting] public bool m_Rotate_Y { get; set; }

    /// <summary>With all three, it turns about this axis only.</summary>
    [Setting] public bool m_Rotate_Z { get; set; }

    public override void OnFrame()
    {
        var degrees = speed * Time.Delta;
        var onlyZ = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
        if (m_Rotate_X && !onlyZ) Transform.Turn(Vector3.UnitX, degrees, TurnSpace.Self);
        if (m_Rotate_Y && !onlyZ) Transform.Turn(Vector3.UnitY, degrees, TurnSpace.Self);
        if (m_Rotate_Z) Transform.Turn(Vector3.UnitZ, degrees, TurnSpace.Self);
    }
}
