using Engine;

namespace Lumora.App;

/// <summary>Lets an object blink.</summary>
public sealed class UIAutoActive : Component
{
    private double timeRecord;
    private bool stopEffect;

    /// <summary>Another object than its own, or it would never come back.</summary>
    [Setting] public SceneObject? targetAnimObj;

    /// <summary>Seconds on, and as many off.</summary>
    [Setting] public float timeDuration = 1;

    /// <summary>Seconds before the first change.</summary>
    [Setting] public float delayTime;

    public override void OnFirstFrame() => timeRecord = Time.Now + delayTime;

    /// <param name="pShow">True shows the object and holds it so; false hides it, and it blinks again from the next frame on.</param>
    public void ShowEffect(bool pShow)
    {
        stopEffect = pShow;
        targetAnimObj?.SetActive(pShow);
        timeRecord = pShow ? Time.Now + delayTime : 0;
    }

    public override void OnFrame()
    {
        if (targetAnimObj is null || stopEffect || Time.Now < timeRecord) return;
        targetAnimObj.SetActive(!targetAnimObj.ActiveSelf);
        timeRecord = Time.Now + timeDuration;
    }
}
