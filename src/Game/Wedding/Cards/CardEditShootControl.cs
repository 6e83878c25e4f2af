using System.Collections;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes the player's photographs.</summary>
public sealed class CardEditShootControl : GameView
{
    private Camera m_ShootCamera = null!;

    /// <summary>The flash.</summary>
    [Setting] public Image m_MaskImage = null!;

    [Inject] public WeddingSceneData SceneData { get; set; } = null!;

    public bool InPlay { get; private set; }

    public void Init() => m_MaskImage.Object.SetActive(false);

    public void SetShootCamera(Camera camera) => m_ShootCamera = camera;

    public IEnumerator Play(Action? onShootAction)
    {
        if (InPlay) yield break;
        InPlay = true;
        m_MaskImage.Object.SetActive(true);
        Tweens.Value(0, 1, 0.1, share => m_MaskImage.Color = Color.White.WithAlpha(0.4f * share), this).PingPong(2);
        yield return new WaitSeconds(0.1);
        LumoAudio.PlaySound("Sfx/Video 2/Dance/camera_flash-0.7");
        yield return new WaitSeconds(0.1);
        var picture = new Texture(800, 600) { IsTarget = true, IsSmooth = true };
        m_ShootCamera.Target = picture;
        m_ShootCamera.Render();
        m_ShootCamera.Target = null;
        SceneData.AddShootTexture(picture);
        onShootAction?.Invoke();
        m_MaskImage.Object.SetActive(false);
        InPlay = false;
    }
}
