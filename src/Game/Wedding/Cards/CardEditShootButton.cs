using System.Globalization;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The shutter, with the number of photographs that are left.</summary>
public sealed class CardEditShootButton : LumoUITweenScaleButton
{
    private const float HiddenPlace = -120;

    [Setting] public Text m_TextNumber = null!;

    private float _place;

    public void Init()
    {
        _place = Transform.LocalPosition.Y;
        Transform.LocalPosition = Transform.LocalPosition with { Y = _place + HiddenPlace * 3 };
        handleClick = false;
    }

    public void Show() => Tweens.MoveLocalY(Object, _place, 0.3).OnComplete(() => handleClick = true);

    public void SetCount(int count)
    {
        if (count == 0) Object.SetActive(false);
        else m_TextNumber.Content = count.ToString(CultureInfo.InvariantCulture);
    }
}
