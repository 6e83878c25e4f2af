using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Draws the new scene through a material that also gets a picture of the old one, such as "Crossfade": "_tex1" is the picture, "_now" the
/// time between "_startTime" and "_endTime". Without a material nothing shows. The objects of cameras are copied, so they should have one
/// of their own.
/// </summary>
public sealed class ShaderSceneTransition : SceneTransition
{
    [Setting] public Material? material;

    /// <summary>A part of the name of the camera that draws the effect; without such a one it is the main camera.</summary>
    [Setting] public string targetCameraName = "<unknown>";

    private List<Camera> _clonedCameras = [];
    private Texture? _oldSceneTexture;
    private ShaderProcessor? _processor;

    protected override void OnStartTransitionOut()
    {
        if (material is null) return;
        AtEnd(Release);
        _oldSceneTexture = new Texture(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height) { IsTarget = true };
        // Those that draw into textures of their own are no part of the picture.
        _clonedCameras = CameraUtils.CloneCameras(SceneObject.FindAll<Camera>().Where(static c => c.IsActiveAndEnabled && c.Target is null).OrderBy(static c => c.Depth));
        foreach (var clone in _clonedCameras)
        {
            clone.Object.KeepAcrossScenes();
            clone.Enabled = false;
            clone.Target = _oldSceneTexture;
            clone.Render();
        }
        using var overlay = new OverlayCamera(_oldSceneTexture);
        overlay.Render();
    }

    protected override void OnStartTransitionIn()
    {
        DestroyClones();
        if (material is null) return;
        var camera = SceneObject.FindAll<Camera>().Find(c => c.Name.Contains(targetCameraName, StringComparison.Ordinal)) ?? Camera.Main;
        if (camera is null) return;
        // Another scene may join while this one is uncovered, which begins that anew.
        if (Alive(_processor)) SceneObject.DestroyNow(_processor);
        var effect = material.Copy();
        effect.SetTexture("_tex1", _oldSceneTexture);
        effect.SetFloat("_startTime", 0);
        effect.SetFloat("_endTime", transitionInMinimalDuration);
        _processor = camera.Object.Add<ShaderProcessor>(processor => processor.material = effect);
        StartRoutine(UpdateShader(effect));
    }

    protected override void OnEndTransitionIn() => Release();

    private IEnumerator UpdateShader(Material effect)
    {
        for (var began = Time.Now; Time.Now - began < transitionInMinimalDuration;)
        {
            effect.SetFloat("_now", (float)(Time.Now - began));
            yield return null;
        }
    }

    /// <summary>At once, so that none of them is taken for a camera of the new scene.</summary>
    private void DestroyClones()
    {
        foreach (var clone in _clonedCameras)
            if (Alive(clone)) SceneObject.DestroyNow(clone.Object);
        _clonedCameras.Clear();
    }

    private void Release()
    {
        DestroyClones();
        if (Alive(_processor)) SceneObject.DestroyNow(_processor);
        _oldSceneTexture?.Release();
    }
}
