using System.Collections;
using System.Globalization;
using Engine;

namespace Game.Debug;

/// <summary>The key C keeps a picture of the room without its background.</summary>
public sealed class TransparentCaptureToFile : Component
{
    /// <summary>The folder among the player's data.</summary>
    [Setting] public string category = "capture";

    public override void OnFrame()
    {
        if (EventSystem.Focused is null && Input.Typed.Contains('c', StringComparison.OrdinalIgnoreCase)) Play();
    }

    public void Play() => StartRoutine(capture());

    public IEnumerator capture()
    {
        yield return EndOfFrame.Wait;
        TransparentCapture.captureScreenshot(category, string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now.Ticks}.png"));
    }
}
