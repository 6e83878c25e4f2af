using System.Globalization;
using Engine;

namespace Game.Wedding;

/// <summary>The number on a place of a card.</summary>
public sealed class WGCardNumber : Component
{
    [Setting] public Text m_Text = null!;

    public void Set(int number) => m_Text.Content = number.ToString(CultureInfo.InvariantCulture);
}
