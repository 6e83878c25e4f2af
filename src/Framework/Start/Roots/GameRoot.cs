using Engine;

namespace Zelvora.Contexts;

/// <summary>Owns the game context, on an object that survives scene loads; the back-button service joins it there.</summary>
public sealed class GameRoot : Component
{
    public GameContext Context { get; private set; } = null!;

    internal void Init(MainContext main, SceneObject parent)
    {
        Context = new GameContext(main);
        Object.KeepAcrossScenes();
        Transform.SetParent(parent.Transform);
    }

    public override void OnDestroyed()
    {
        Context?.SendOnDestroyedSignal();
    }
}
