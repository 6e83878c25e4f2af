using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>The picture that covers a scene change.</summary>
public abstract class LumoSceneTransitionBase : Component
{
    public abstract IEnumerator TransitionInAsync();

    public abstract IEnumerator TransitionOutAsync();
}
