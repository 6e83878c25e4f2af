using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>Lets the cake stand still, or turn again.</summary>
public sealed class CakeRotateButton : LumoUINormalButton
{
    [Setting] public Image icon = null!;

    public bool InPause { get; private set; }

    protected override void OnClick()
    {
        InPause = !InPause;
        icon.Sprite = Resources.Load<Sprite>(InPause ? "play" : "pause");
        base.OnClick();
    }
}
