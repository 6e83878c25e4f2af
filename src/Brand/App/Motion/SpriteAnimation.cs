using Engine;

namespace Lumora.App;

/// <summary>Shows sprites one after the other on the image of its object, also while the game is paused.</summary>
public sealed class SpriteAnimation : Component
{
    private double _next;
    private int _index, _roundsLeft;
    private bool _isPlaying;

    [Setting] public Sprite[] m_Sprites = [];

    /// <summary>Seconds for each sprite.</summary>
    [Setting] public float timeDuration = 0.1f;

    /// <summary>The first sprite stays for so long before the others follow.</summary>
    [Setting] public float StartDelay;

    [Setting] public bool autoPlayOnActive = true;

    [Setting] public bool loop = true;

    /// <summary>How many times, when it doesn't loop.</summary>
    [Setting] public int playCount = 1;

    public event Action? Ended;

    public override void OnActivated()
    {
        if (autoPlayOnActive) Play();
    }

    public override void OnDeactivated() => Stop();

    public void Play()
    {
        if (m_Sprites.Length == 0) return;
        (_isPlaying, _roundsLeft, _next) = (true, playCount, Time.RealNow + StartDelay + timeDuration);
        Show(0);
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
        else if (loop || --_roundsLeft > 0) Show(0);
        else
        {
            _isPlaying = false;
            Ended?.Invoke();
        }
    }

    private void Show(int index)
    {
        _index = index;
        if (Object.Get<Image>() is { } image) image.Sprite = m_Sprites[index];
    }
}
