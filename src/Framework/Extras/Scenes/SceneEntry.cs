using Engine;

namespace Zelvora.Scenes;

/// <summary>Base of entry steps: an heir sets <see cref="_done"/> when its work is finished.</summary>
public abstract class SceneEntry : Component, ISceneEntry
{
    protected bool _done, _active;

    public virtual bool Done => _done;
}
