using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>A button whose template says what it does.</summary>
public sealed class GameUINormalButton : LumoUINormalButton
{
    [Setting] public bool handleEvents { get; set; }

    /// <summary>Runs after everybody has heard of the click.</summary>
    [Setting] public Action? targetEvent { get; set; }

    protected override void OnClick()
    {
        base.OnClick();
        if (handleEvents) targetEvent?.Invoke();
    }
}
