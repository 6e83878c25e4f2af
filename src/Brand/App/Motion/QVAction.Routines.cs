using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>These return routines: start them on a component, and they end with it. <see cref="Stop"/> doesn't know them.</summary>
public static partial class QVAction
{
    /// <summary>Fades a picture in real time, also while the game is paused.</summary>
    public static IEnumerator MoveImageAlpha(Image? image, float alpha, float time)
    {
        if (!Alive(image) || time < 0) yield break;
        var (color, target) = (image.Color, Math.Clamp(alpha, 0, 1));
        for (var progress = 0f; progress < 1;)
        {
            progress = time <= 0 ? 1 : Math.Min(progress + Time.RealDelta / time, 1);
            image.Color = color.WithAlpha(float.Lerp(color.A, target, progress));
            yield return EndOfFrame.Wait;
        }
    }

    /// <summary>Slides what a camera shows sideways over the window.</summary>
    /// <param name="camera">Its viewport moves.</param>
    /// <param name="x">The viewport's left edge, as a share of the window.</param>
    /// <param name="time">In seconds.</param>
    public static IEnumerator MoveCameraRectX(Camera? camera, float x, float time)
    {
        if (!Alive(camera)) yield break;
        var (area, start) = (camera.Viewport, Time.Now);
        for (var progress = 0f; Time.Now - start < time;)
        {
            progress = Math.Min(progress + Time.Delta / time, 1);
            camera.Viewport = area with { X = float.Lerp(area.X, x, progress) };
            yield return EndOfFrame.Wait;
        }
        // The last frame may have taken longer than the others.
        camera.Viewport = area with { X = x };
    }

    /// <summary>Starts the slide itself, to a place in pixels of a window 768 high.</summary>
    public static void MoveCameraRectXByPixels(Camera? camera, float pixels, float time, bool moveLeft)
    {
        if (!Alive(camera)) return;
        var screen = Host.Platform.ScreenSize;
        var x = pixels / (screen.X * InterfaceSpace.Height / screen.Y);
        LumoMainController.Instance.StartRoutine(MoveCameraRectX(camera, moveLeft ? -x : x, time));
    }

    /// <summary>Moves and turns in the world; the completion runs after that time even when the movement was stopped.</summary>
    public static IEnumerator MoveSceneobject(SceneObject o, Vector3 position, Vector3 euler, float time, Ease ease, Action? complete = null)
    {
        Move(o, position, time, ease);
        RotateTo(o, euler, time, ease);
        yield return new WaitSeconds(time);
        complete?.Invoke();
    }

    /// <summary>To where another one stands now.</summary>
    public static IEnumerator MoveSceneobject(SceneObject o, Transform target, float time, Ease ease, Action? complete = null) =>
        MoveSceneobject(o, target.Position, target.Euler, time, ease, complete);

    public static IEnumerator MoveSceneobject(SceneObject o, Vector3 localPosition, float time)
    {
        MoveLocal(o, localPosition, time);
        yield return new WaitSeconds(time);
    }
}
