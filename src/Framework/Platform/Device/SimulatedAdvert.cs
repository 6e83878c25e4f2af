using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>A service that is always ready and shows a canvas, one at a time. The canvas goes with the scene that it was opened in.</summary>
internal sealed class SimulatedAdvert : SimulatedObject
{
    private SimulatedCanvas? _canvas;

    /// <param name="shown">The message that it is seen; none for one that sends none.</param>
    public SimulatedAdvert(string template, string? shown, string closed)
    {
        this["isReady"] = this["isStandReady"] = static _ => true;
        this["show"] = this["showStand"] = _ => Show(template, shown, closed);
    }

    public bool Close()
    {
        if (Living(_canvas) is not { Object.IsLeaving: false } canvas) return false;
        canvas.Close();
        return true;
    }

    private bool Show(string template, string? shown, string closed)
    {
        if (Living(_canvas) is { Object.IsLeaving: false }) return false;
        if (Resources.Load<SceneObject>(template) is not { } made) return false;
        _canvas = SceneObject.Instantiate(made).GetOrAdd<SimulatedCanvas>();
        _canvas.Begin(shown, closed);
        return true;
    }
}
