using System.Collections;
using Engine;

namespace Zelvora.Scenes;

/// <summary>Base of exit steps: an heir begins its work in <see cref="OnActivate"/> and sets <see cref="_done"/> when it is finished.</summary>
public abstract class SceneExit : Component, ISceneExit
{
    protected bool _active, _done;

    public virtual Func<IEnumerator> ExitSequence => _ExitSequence;

    protected virtual IEnumerator _ExitSequence()
    {
        _active = true;
        OnActivate();
        while (!_done) yield return null;
    }

    protected virtual void OnActivate() { }
}
