/*
 * Reveals a row of objects by growing each from nothing to full size, with one routine timing the
 * starts and the engine's tweens doing the growing. Show begins the sequence anew and Hide ends
 * it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>A thought in three bubbles that grow one after the other.</summary>
public class BubblePopup : GameView
{
    /// <summary>
    /// Stays set once Show has run, which is how the first frame knows not to shrink bubbles that
    /// are already growing.
    /// </summary>
    private RoutineHandle? _showing;

    /// <summary>From the smallest to the thought itself.</summary>
    [Setting] public SceneObject[] _buttonItem = [];

    [Setting] public Image? BgWhite;
    [Setting] public Image? BgWhiteCloud;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Somebody may have shown it before its first frame.
        if (_showing is null) foreach (var item in _buttonItem) item.Transform.LocalScale = Vector3.Zero;
        BgWhite?.Color = BgWhite.Color.WithAlpha(0);
    }

    public void Show()
    {
        StopRoutine(_showing);
        foreach (var item in _buttonItem)
        {
            item.SetActive(true);
            item.Transform.LocalScale = Vector3.Zero;
        }
        _showing = StartRoutine(ShowItems());
    }

    private IEnumerator ShowItems()
    {
        foreach (var item in _buttonItem)
        {
            // Growing takes 0.3 seconds but the next item starts after 0.05, so they overlap:
            // three items start at 0, 0.05 and 0.1, and the last is full at about 0.4.
            ShowItem(item, 0.3f);
            yield return new WaitSeconds(0.05);
        }
        yield return new WaitSeconds(2);
    }

    public void Hide()
    {
        StopRoutine(_showing);
        foreach (var item in _buttonItem.Skip(1)) item.SetActive(false);
    }

    public void ShowItem(SceneObject item, float time) => Scale(item, Vector3.One, time, Ease.InSine);

    public void ShowDialog(SceneObject item, float time) => Scale(item, Vector3.One, time, Ease.InOutQuad);

    public void HideItem(SceneObject item, float time) => Scale(item, new Vector3(0, 0, -1), time, Ease.InSine);

    private static void Scale(SceneObject item, Vector3 to, float time, Ease ease)
    {
        // An earlier scaling would go on writing to the same scale and fight the new one.
        Tweens.Cancel(item);
        Tweens.Scale(item, to, time).With(ease);
    }
}
