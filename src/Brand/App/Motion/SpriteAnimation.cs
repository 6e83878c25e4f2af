using Engine;

namespace Lumora.App;

/// <summary>Shows sprites one after the other on the image of its object, also while the game is paused.</summary>
public sealed class SpriteAnimation : Component
{
    private double _next;
    private int _index;
    private bool _isPlaying;

    [Setting] public Sprite[] m_Sprites = [];

    /// <summary>Seconds for each sprite.</summary>
    [Setting] public float timeDuration = 0.1f;

    /// <summary>The first sprite stays for so long before the others follow.</summary>
    [Setting] public float StartDelay;

    [Setting] public bool autoPlayOnActive = true;

    [Setting] public bool loop = true;

    /// <summary>How many more times it plays after the first, when it doesn't loop. They are counted down here, also for the next play.</summary>
    [Setting] public int playCount = 2;

    /// <summary>The first round begins with this sprite.</summary>
    [Setting] public int StartFarme;

    public event Action? Ended;

    public override void OnActivated()
    {
        if (autoPlayOnActive) Play();
    }

    public override void OnDeactivated() => Stop();

    public void Play()
    {
        if (!Object.ActiveInHierarchy) return;
        if (StartFarme >= m_Sprites.Length)
        {
            // Nothing to see, but somebody may wait for the end.
            if (!loop && playCount <= 0) Ended?.Invoke();
            return;
        }
        (_isPlaying, _next) = (true, Time.RealNow + StartDelay + timeDuration);
        Show(StartFarme);
    }

    /// <summary>Back to the first sprite.</summary>
    public void Stop()
    {
        _isPlaying = false;
        if (m_Sprites.Length > 0) Show(0);
    }

    public override void OnFrame()
    {
        if (!_isPlaying || Time.RealNow < _next) return;
        _next = Math.Max(_next, Time.RealNow - timeDuration) + timeDuration;
        if (_index + 1 < m_Sprites.Length) Show(_index + 1);
        else if (loop || playCount-- > 0) Show(0);
        else
        {
            (_isPlaying, playCount) = (false, 0);
            Ended?.Invoke();
        }
    }

    private void Show(int index)
    {
        _index = index;
        if (Object.Get<Image>() is { } image) image.Sprite = m_Sprites[index];
    }
}
