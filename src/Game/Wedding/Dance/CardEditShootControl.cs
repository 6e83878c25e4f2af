using System.Collections;
using Engine;
using Game.Jobs;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>The shutter of the dance: a flash, and one more photograph for the card.</summary>
public sealed class CardEditShootControl : GameView
{
    /// <summary>In seconds. Nobody turns their back for longer.</summary>
    private const double Patience = 0.8;

    [Setting] public Camera? m_ShootCamera;

    /// <summary>White, over the whole screen.</summary>
    [Setting] public Image m_MaskImage = null!;

    /// <summary>Shows what was taken, where a screen has room for it.</summary>
    [Setting] public CardEditShootShow? m_ShowImageTemplates;

    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;
    [Inject] public WeddingSceneData SceneData { get; set; } = null!;

    private CardLayout _card = null!;

    /// <summary>A photograph is being taken.</summary>
    public bool InPlay { get; private set; }

    public void Init()
    {
        m_ShowImageTemplates?.Object.SetActive(false);
        m_MaskImage.Object.SetActive(false);
        LoadCard();
    }

    /// <summary>The photographs get the shape of the places on the job's card.</summary>
    public void LoadCard()
    {
        var number = CardLayout.NumberOf(TaskModule.CurSelectTask?.WeddingData.index_Card ?? 0);
        _card = CardLayout.ReadAll()[number - 1];
    }

    public void SetShootCamera(Camera camera) => m_ShootCamera = camera;

    /// <summary>Takes what the camera sees, for a card; otherwise it is the middle of that.</summary>
    public Func<Camera, CardLayout, Texture>? Photographer { get; set; }

    /// <summary>Whether faces are to be seen at this moment; a photograph waits for them a little.</summary>
    public Func<bool>? SeesFaces { get; set; }

    /// <param name="onShootAction">Runs when the photograph is taken.</param>
    public IEnumerator Play(Action? onShootAction = null)
    {
        if (InPlay) yield break;
        InPlay = true;
        try
        {
            yield return ShutterFlash.Play(m_MaskImage);
            for (var latest = Time.Now + Patience; SeesFaces?.Invoke() == false && Time.Now < latest;) yield return null;
            AutoPlay();
            onShootAction?.Invoke();
        }
        finally
        {
            // The dance waits for this, and may not wait for ever when a photograph fails.
            m_MaskImage.Object.SetActive(false);
            InPlay = false;
        }
    }

    /// <summary>The same without flash and sound.</summary>
    public void AutoPlay()
    {
        var camera = m_ShootCamera ?? Camera.Main!;
        SceneData.AddShootTexture(Photographer?.Invoke(camera, _card) ?? CardMakerShoot.GetScreenShotBySize(camera, _card.MaxSize));
    }
}
