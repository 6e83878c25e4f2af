using Engine;

namespace Lumora.App;

/// <summary>Takes its object away when its particles are gone.</summary>
public sealed class ParticleAutoDestory : Component
{
    public override void OnFrame()
    {
        if (Get<ParticleSystem>() is { IsAlive: false }) SceneObject.Destroy(Object);
    }
}
