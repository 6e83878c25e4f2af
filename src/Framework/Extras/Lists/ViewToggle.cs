/*
 * Both OpenView overloads end in ToggleView, which remembers the open panel so that the next call
 * can hide it.
 */
using Engine;

namespace Zelvora.Contexts;

/// <summary>Shows one of several panels at a time; none at first.</summary>
public sealed class ViewToggle : Component
{
    private SceneObject? _activeView;

    [Setting] public SceneObject[] views = [];

    public override void OnCreated()
    {
        foreach (var view in views) view.SetActive(false);
    }

    public void OpenView(int index) => ToggleView(views[index]);

    public void OpenView(SceneObject view) => ToggleView(view);

    public void ToggleView(SceneObject view)
    {
        // Hidden first, so that opening the panel already shown leaves it visible.
        _activeView?.SetActive(false);
        _activeView = view;
        view.SetActive(true);
    }
}
