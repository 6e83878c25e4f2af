using Engine;

namespace Game.Wedding;

/// <summary>Goes where something else goes, without turning with it.</summary>
public sealed class WGRotateFollow : Component
{
    [Setting] public Transform m_Follow = null!;

    public override void OnAfterFrame() => Transform.Position = m_Follow.Position;
}
