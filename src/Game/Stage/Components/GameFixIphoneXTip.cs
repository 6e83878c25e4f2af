using Engine;

namespace Game.Stage;

/// <summary>Lifts a tip where the screen has a notch below it.</summary>
public sealed class GameFixIphoneXTip : Component
{
    public void SetIphoneXPosY(float addY)
    {
        if (GameGlobalData.IsSafeArea()) Transform.LocalPosition = Transform.LocalPosition with { Y = Transform.LocalPosition.Y + addY };
    }
}
