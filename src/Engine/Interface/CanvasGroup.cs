namespace Engine;

/// <summary>Fades, and closes to touches, everything on and below its object.</summary>
public sealed class CanvasGroup : Component, IColored
{
    private float _alpha = 1;
    private bool _blocksTouches = true;

    [Setting]
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = value;
            Version++;
        }
    }

    /// <summary>When false, touches fall through to what lies below.</summary>
    [Setting]
    public bool BlocksTouches
    {
        get => _blocksTouches;
        set
        {
            _blocksTouches = value;
            Version++;
        }
    }

    /// <summary>When false, buttons and other controls below catch touches but do nothing.</summary>
    [Setting] public bool IsInteractable { get; set; } = true;

    /// <summary>Canvases look at their groups again when it grows.</summary>
    internal static int Version { get; private set; }

    /// <summary>White with the group's alpha, so that fades work on it.</summary>
    Color IColored.Color
    {
        get => Color.White.WithAlpha(Alpha);
        set => Alpha = value.A;
    }

    internal static bool Allows(SceneObject o)
    {
        for (var at = o; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { IsInteractable: false, Enabled: true }) return false;
        return true;
    }
}
