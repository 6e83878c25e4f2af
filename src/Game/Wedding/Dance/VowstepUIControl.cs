using Lumora.App;

namespace Game.Wedding;

/// <summary>What shows over a dance: its progress, the pause, and the shutter.</summary>
public sealed class VowstepUIControl : GameBackView
{
    /// <summary>Photographs that the player may still take.</summary>
    public int m_ShootCount;
}
