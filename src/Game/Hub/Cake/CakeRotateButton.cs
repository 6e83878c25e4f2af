using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>Lets the cake stand still, or turn again.</summary>
public sealed class CakeRotateButton : LumoUINormalButton
{
    [Setting] public Image icon = null!;

    public bool InPause { get; private set; }

    /// <summary>Gets whether the cake stands still now.</summary>
    public Action<bool>? OnClickAction { get; set; }

    protected override void OnClick()
    {
        base.OnClick();
        SetPauseState(!InPause);
        OnClickAction?.Invoke(InPause);
    }

    public void SetPauseState(bool paused)
    {
        if (paused == InPause) return;
        InPause = paused;
        icon.Sprite = Resources.Load<Sprite>(paused ? "turn-off" : "turn");
    }
}
