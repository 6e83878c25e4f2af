using Engine;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>Tells the contexts when the <see cref="SceneController"/> on its object has started its scene.</summary>
public sealed class SceneContextBridge : GameView
{
    [Inject] public StartSceneSignal startSceneSignal = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (IsJoined && Get<SceneController>() is { } controller) controller.SceneStarted += () => startSceneSignal.Dispatch(controller.SceneName);
    }
}
