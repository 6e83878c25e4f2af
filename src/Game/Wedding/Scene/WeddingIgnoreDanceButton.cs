using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>For whoever doesn't want to see the dance: green while it is chosen.</summary>
public sealed class WeddingIgnoreDanceButton : LumoUINormalButton
{
    private static readonly Color Chosen = Color.Hex("#8FD8C1");

    public bool IsSelect { get; private set; }

    protected override void OnClick()
    {
        base.OnClick();
        IsSelect = !IsSelect;
        MainImage?.Color = IsSelect ? Chosen : Color.White;
    }
}
