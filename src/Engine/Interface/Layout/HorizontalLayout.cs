namespace Engine;

/// <summary>Puts children side by side, from the left.</summary>
public sealed class HorizontalLayout : StackLayout
{
    protected override bool IsVertical => false;
}
