using Lumora.App;

namespace Game.Hub;

/// <summary>Tells its owner alone of a click, no scene and no pop-up.</summary>
public sealed class RankProfileButton : LumoUINormalButton
{
    public Action? OnClickAction { get; set; }

    protected override void OnClick() => OnClickAction?.Invoke();
}
