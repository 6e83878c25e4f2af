using Engine;

namespace Lumora.App;

/// <summary>Shows sprites in a circle that takes a set time, also while the game is paused; hidden until it begins.</summary>
public sealed class SpriteAnimaton : Component
{
    private Image? mImage;
    private double _next;
    private int m_Index;

    /// <summary>Seconds for all sprites together.</summary>
    [Setting] public float m_Time = 1;

    [Setting] public Sprite[] m_Sprites = [];
    [Setting] public bool NeedNativeSize = true;

    /// <summary>Seconds.</summary>
    [Setting] public float StartDelay { get; set; }

    public override void OnActivated()
    {
        mImage = Get<Image>();
        mImage?.Enabled = false;
        (m_Index, _next) = (0, Time.RealNow + StartDelay);
    }

    public override void OnFrame()
    {
        if (mImage is null || m_Sprites.Length == 0 || Time.RealNow < _next) return;
        mImage.Enabled = true;
        var speed = m_Time / m_Sprites.Length;
        if (speed <= 0) return;
        _next = Math.Max(_next, Time.RealNow - speed) + speed;
        mImage.Sprite = m_Sprites[m_Index];
        if (NeedNativeSize) mImage.SetNativeSize();
        m_Index = (m_Index + 1) % m_Sprites.Length;
    }
}
