using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>Darkens the screen around a hole, which it stretches to what is to be seen.</summary>
public sealed class GuideMaskControl : Component
{
    private bool m_Inited;

    /// <summary>The hole's, before it was ever stretched.</summary>
    private Vector2 m_Size;

    public void Init() => (m_Size, m_Inited) = (Object.Rect!.Size, true);

    public void SetSize(Vector2 size)
    {
        if (!m_Inited) Init();
        Transform.LocalScale = new Vector3(size / m_Size, 1);
    }
}
