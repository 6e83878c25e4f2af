namespace Engine;

/// <summary>Puts children below each other, from the top.</summary>
public sealed class VerticalLayout : StackLayout
{
    protected override bool IsVertical => true;
}
