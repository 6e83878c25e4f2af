using Engine;

namespace Zelvora.Contexts;

/// <summary>Lays out an alert with one button in the middle or two side by side. The buttons are the parents of their texts.</summary>
public sealed class GameUIAlertViewContentAdjuster : Component
{
    [Setting] public Text title = null!;
    [Setting] public Text message = null!;
    [Setting] public Text buttonOne = null!;
    [Setting] public Text buttonTwo = null!;

    /// <summary>From the middle to each of two buttons.</summary>
    [Setting] public float buttonOffsetX = 112;

    /// <param name="pButtonTwo">Without it the first button stands alone.</param>
    public void UpdateContent(string pTitle, string pMessage, string pButtonOne, string? pButtonTwo)
    {
        (title.Content, message.Content, buttonOne.Content) = (pTitle, pMessage, pButtonOne);
        var (first, second) = (buttonOne.Object.Parent!, buttonTwo.Object.Parent!);
        var place = first.Transform.LocalPosition;
        var hasTwo = pButtonTwo is { Length: > 0 };
        first.Transform.LocalPosition = place with { X = hasTwo ? -buttonOffsetX : 0 };
        if (!hasTwo)
        {
            second.SetActive(false);
            return;
        }
        buttonTwo.Content = pButtonTwo!;
        second.Transform.LocalPosition = place with { X = buttonOffsetX };
    }
}
