using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>Darkens the screen around a hole, which it stretches to what is to be seen.</summary>
public sealed class GuideMaskControl : Component
{
    /// <summary>Of the template.</summary>
    private static readonly Vector2 BaseSize = new(160, 140);

    public void SetSize(Vector2 size) => Transform.LocalScale = new Vector3(size / BaseSize, 1);
}
