using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes a game's photographs while it is played, and in the end shows the card's editor with them in the game's own screen.</summary>
public sealed class WGCardMakerControl : GameView
{
    /// <summary>In seconds: whoever stays hidden is photographed all the same, since the game can't end without it.</summary>
    private const float LongestWait = 2;

    [Setting] public CardMakerShoot m_ShootControl = null!;

    /// <summary>White, over the whole screen.</summary>
    [Setting] public Image m_MaskImage = null!;
    [Setting] public CardEditShootShow? m_TextureShow;

    /// <summary>Which draws the game's interface; none for the usual one.</summary>
    [Setting] public Camera? m_UICamera;

    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;

    /// <summary>Gives the next photographs their proportions; those of the card's largest place when there is none.</summary>
    public Vector2? Size { get; set; }

    /// <summary>Brings the camera to its place, just before a photograph is taken.</summary>
    public Action? Aim { get; set; }

    /// <summary>Just after it.</summary>
    public Action? Release { get; set; }

    /// <summary>After its flash a photograph waits until something is to be seen.</summary>
    public Func<bool>? IsMomentGood { get; set; }

    private readonly List<Texture> m_TextureList = [];
    private bool m_InPlay;

    /// <summary>The wedding's.</summary>
    public CardEditManager CardManager { get; private set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_TextureShow?.Object.SetActive(false);
        m_MaskImage.Object.SetActive(false);
    }

    public void SetCardEdit(CardEditManager editor) => CardManager = editor;

    /// <summary>Takes one photograph, unless one is being taken.</summary>
    public IEnumerator Play()
    {
        if (m_InPlay) yield break;
        m_InPlay = true;
        yield return ShutterFlash.Play(m_MaskImage);
        m_MaskImage.Object.SetActive(false);
        for (var waited = 0f; IsMomentGood?.Invoke() == false && waited < LongestWait; waited += Time.Delta) yield return null;
        Aim?.Invoke();
        m_TextureList.Add(m_ShootControl.TakeShoot(Size ?? CardManager.CardItem.GetMaxSize));
        Release?.Invoke();
        m_InPlay = false;
    }

    /// <summary>The editor is laid out for games before, and told what OK does afterwards.</summary>
    public void ShowEditManager()
    {
        var editor = CardManager.Object;
        editor.Transform.SetParent(Transform, ReparentMode.KeepLocalValues);
        editor.SetActive(true);
        (editor.Transform.LocalScale, editor.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
        CardManager.SetUICamera(m_UICamera);
        CardManager.LoadLeftCard(m_TextureList);
        Object.SetActive(true);
        CardManager.PlayGameGuide();
        Keep();
    }

    /// <summary>From now on the game is over, also for a program that is killed: only the card is to be finished.</summary>
    private void Keep()
    {
        if (TaskModule.CurSelectTask?.WeddingData.danced is not { photographs.gamePhotographs: { Count: 0 } kept }) return;
        TaskModule.Change(() => kept.AddRange(m_TextureList.ConvertAll(PhotographFile.Save)));
    }

    /// <summary>The card is saved by then.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        m_TextureList.ForEach(static shot => shot.Release());
        m_TextureList.Clear();
    }
}
