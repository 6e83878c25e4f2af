using Engine;

namespace Zelvora.Kernel;

/// <summary>Draws the finished picture of the camera on its object through a material, while there is one.</summary>
public sealed class ShaderProcessor : Component
{
    private Material? _material;

    [Setting]
    public Material? material
    {
        get => _material;
        set
        {
            _material = value;
            if (Object is { IsLive: true } && IsActiveAndEnabled) OnActivated();
        }
    }

    public override void OnActivated() => Finish(_material);

    public override void OnDeactivated() => Finish(null);

    private void Finish(Material? with)
    {
        if (Get<Camera>() is { } camera) camera.Finish = with;
    }
}
