using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The shutter, with the number of photographs that are left.</summary>
public sealed class CardEditShootButton : LumoUITweenScaleButton
{
    /// <summary>Waits so far below its place, out of the window.</summary>
    private const float HiddenWay = 360;

    [Setting] public Text m_TextNumber = null!;

    private float _place;

    public void Init()
    {
        _place = Transform.LocalPosition.Y;
        Transform.LocalPosition = Transform.LocalPosition with { Y = _place - HiddenWay };
        handleClick = false;
    }

    public void Show() => Tweens.MoveLocalY(Object, _place, 0.3).OnComplete(() => handleClick = true);

    /// <summary>0 hides the button.</summary>
    public void SetCount(int count) => m_TextNumber.ShowCount(Object, count);
}
