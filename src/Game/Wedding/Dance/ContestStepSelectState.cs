using Engine;

namespace Game.Wedding;

/// <summary>Shows whether a place of the dance has its move.</summary>
public sealed class ContestStepSelectState : Component
{
    [Setting] public Image m_Icon = null!;
    [Setting] public Sprite m_SpreiteNormal = null!;
    [Setting] public Sprite m_SpriteSelect = null!;

    public void SetSelectEnable(bool selectEnable) => m_Icon.Sprite = selectEnable ? m_SpriteSelect : m_SpreiteNormal;
}
