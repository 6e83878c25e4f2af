namespace Engine;

/// <summary>The frame's layout step: canvases take the window's size, then sizes and places settle from the top down.</summary>
internal static class InterfaceLayout
{
    /// <summary>A text's height follows from its width, and the rows around it from its height.</summary>
    private const int MostPasses = 4;

    private static readonly List<Component> Found = [], Parts = [];
    private static int _structure = -1;
    private static bool _changed;

    public static void Run()
    {
        foreach (var canvas in Canvases.All) canvas.Fit();
        if (_structure != World.StructureVersion) Collect();
        for (var pass = 0; pass < MostPasses; pass++)
        {
            _changed = false;
            foreach (var part in Parts)
                if (part.IsActiveAndEnabled) Guard.Call(part, static p => _changed |= p is ContentFitter fitter ? fitter.Update() : ((LayoutGroup)p).Update());
            if (!_changed) return;
        }
    }

    private static void Collect()
    {
        _structure = World.StructureVersion;
        Found.Clear();
        Parts.Clear();
        foreach (var root in World.Roots) root.Collect(Found);
        foreach (var component in Found)
            if (component is ContentFitter or LayoutGroup) Parts.Add(component);
        Found.Clear();
    }
}
