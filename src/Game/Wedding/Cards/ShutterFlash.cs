using System.Collections;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>What is seen and heard of a shutter.</summary>
internal static class ShutterFlash
{
    private const double Seconds = 0.1;
    private const float Brightness = 0.4f;

    /// <summary>Fades a white picture over the screen in and out; at the end the photograph is due, and the picture still to be hidden.</summary>
    public static IEnumerator Play(Image flash)
    {
        flash.Color = Color.White.WithAlpha(0);
        flash.Object.SetActive(true);
        Tweens.Fade(flash, Brightness, Seconds).PingPong(2);
        yield return new WaitSeconds(Seconds);
        LumoAudio.PlaySound(GameAudioId.camera_flash_07);
        yield return new WaitSeconds(Seconds);
    }
}
