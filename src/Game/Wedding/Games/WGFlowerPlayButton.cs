using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// A wreath that closes around the bouquet: whoever touches it late enough catches. It runs on real time, while the world around it is slow,
/// and waits in a pause.
/// </summary>
public sealed class WGFlowerPlayButton : LumoUINormalButton
{
    /// <summary>Size of the wreath when it begins to close.</summary>
    public const float Open = 1.478f;
    private const float Closed = 0.84f, Tolerance = 0.2f;

    /// <summary>Of a lesson: until the wreath lies well, and how long it stays there.</summary>
    public const float LessonSeconds = 0.9f;
    private const float StillSeconds = 0.65f;

    /// <summary>By which <see cref="m_Time"/> is divided to know when the wreath lies well.</summary>
    private const float Way = 0.628f;

    /// <summary>Of the ring while it is too early, in time, and nearly too late.</summary>
    public static readonly Color Early = Color.Hex("#FFC23D");
    private static readonly Color InTime = Color.Hex("#3CCB9C"), Late = Color.Hex("#F4566B");

    /// <summary>Closes, and changes its colour.</summary>
    [Setting] public Image m_Line01 = null!;

    /// <summary>Blinks where the wreath belongs.</summary>
    [Setting] public Image m_Line02 = null!;

    /// <summary>In which the wreath closes.</summary>
    [Setting] public float m_Time = 1.5f;

    /// <summary>The wreath's size around which a touch counts.</summary>
    [Setting] public float m_MiddleScale = 1.1f;

    public Action<FlowerResult>? OnClickAction { get; set; }

    public void SetTime(float time) => m_Time = time;

    /// <summary>A routine that ends when the wreath has closed, touched or not.</summary>
    /// <param name="end">Runs then.</param>
    public IEnumerator PlayAnimation(Action? end = null)
    {
        Blink();
        StartRoutine(Run(m_Time, seconds => SetSize(float.Lerp(Open, Closed, seconds / m_Time))));
        yield return PlayButtonColor(m_Time, m_Time * (float)((1.478 - m_MiddleScale) / Way));
        Object.Parent!.SetActive(false);
        end?.Invoke();
    }

    /// <summary>A routine: the wreath closes as far as it is best, and stays there.</summary>
    public IEnumerator PlayLesson()
    {
        Blink();
        yield return Run(LessonSeconds, seconds =>
        {
            SetSize(float.Lerp(Open, m_MiddleScale, seconds / LessonSeconds));
            Tint(Early, InTime, seconds / LessonSeconds);
        });
        yield return new WaitSeconds(StillSeconds);
    }

    private void Blink()
    {
        Tweens.Cancel(m_Line02.Object);
        m_Line02.Color = Color.White.WithAlpha(150 / 255f);
        Tweens.Fade(m_Line02, 0, 0.5).IgnoringTimeScale().PingPong();
    }

    private void SetSize(float size) => m_Line01.Transform.LocalScale = new Vector3(size);

    /// <param name="time">From the first colour to the last one.</param>
    /// <param name="middle_time">Until the best moment.</param>
    public IEnumerator PlayButtonColor(float time, float middle_time)
    {
        var rest = time - middle_time;
        yield return Run(middle_time + rest * 0.3f, seconds => Tint(Early, InTime, seconds / (middle_time * 0.9f)));
        yield return Run(rest * 0.6f, seconds => Tint(InTime, Late, seconds / (rest * 0.4f)));
        yield return EndOfFrame.Wait;
    }

    /// <summary>As bright as both colours all the way: halfway between green and red leaves would look withered.</summary>
    private void Tint(Color from, Color to, float share)
    {
        share = Math.Min(share, 1);
        var mixed = Color.Lerp(from, to, share);
        var light = float.Lerp(Light(from), Light(to), share) / Light(mixed);
        m_Line01.Color = new Color(mixed.R * light, mixed.G * light, mixed.B * light);
    }

    private static float Light(Color colour) => Math.Max(colour.R, Math.Max(colour.G, colour.B));

    /// <summary>A routine in real time that stands still with the game.</summary>
    private static IEnumerator Run(float length, Action<float> step)
    {
        for (var seconds = 0f; seconds < length; seconds += Time.Scale > 0 ? Time.RealDelta : 0)
        {
            step(seconds);
            yield return null;
        }
        step(length);
    }

    /// <summary>The touch counts, not the moment when the finger leaves.</summary>
    protected override void OnButtonPress(bool press)
    {
        base.OnButtonPress(press);
        if (press) OnButtonClick();
    }

    protected override void OnClick()
    {
        // The same touch clicks once more when the finger leaves.
        if (!Object.ActiveInHierarchy) return;
        base.OnClick();
        OnClickAction?.Invoke(m_Line01.Transform.LocalScale.X < m_MiddleScale + Tolerance ? FlowerResult.Perfect : FlowerResult.Good);
        Object.Parent!.SetActive(false);
    }
}
