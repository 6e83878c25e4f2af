using System.Threading.Tasks;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Game.Wedding;

/// <summary>
/// Fills the wedding's thank-you card with photographs: they are dragged or tapped from the list beside it into its places. It serves
/// twice in a wedding, with the photographs of the dance and with those of the game after it; at the end it makes the card's picture.
/// </summary>
public sealed partial class CardEditManager : GameView
{
    /// <summary>From this many weddings on, the player knows how it goes.</summary>
    private const int KnownWeddings = 3;

    private const double LeaveSeconds = 0.4;

    [Setting] public CardEditCardItem m_EditCardItem = null!;
    [Setting] public LumoUINormalButton m_ButtonRandom = null!;
    [Setting] public GameUIScaleButton m_ButtonOk = null!;
    [Setting] public NextBadge next = null!;

    /// <summary>Shows in the place of OK until the card is full.</summary>
    [Setting] public SceneObject m_ButtonDisable = null!;
    [Setting] public SceneObject m_ButtonRoot = null!;

    /// <summary>Card and buttons stand on it, in the middle of the room beside the list.</summary>
    [Setting] public SceneObject m_CardPlace = null!;

    /// <summary>The card's parent; its scale makes the card's size.</summary>
    [Setting] public SceneObject m_CardRoot = null!;
    [Setting] public SceneObject m_DragRoot = null!;
    [Setting] public SceneObject m_BG = null!;
    [Setting] public SceneObject m_Loading = null!;
    [Setting] public LumoScrollControl m_List = null!;
    [Setting] public DragGuideControl m_GuideControl = null!;

    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;
    [Inject] public GameCenterData GameCenter { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    private readonly List<CardEditDragButton> m_DragButtonList = [];
    private List<Texture> m_TextureList = [];
    private Camera? m_UICamera;
    private bool m_OKFinish;

    /// <summary>Takes the place of what OK does otherwise.</summary>
    public Action? OnOKAction { get; set; }

    public CardMakerItem CardItem { get; private set; } = null!;

    /// <summary>The photographs in the list beside the card, also those that lie on it meanwhile.</summary>
    public IReadOnlyList<Texture> Offered => m_TextureList;

    /// <summary>The photographs' cells stand here.</summary>
    private SceneObject m_LeftRoot => m_List.Content;

    /// <summary>Prepares the selected job's card.</summary>
    /// <param name="roleName">The job's key: both names.</param>
    public void LoadRightCard(string roleName)
    {
        CardItem = CardMakerItem.Create(CardLayout.NumberOf(TaskModule.CurSelectTask?.WeddingData.index_Card ?? 0), m_CardRoot);
        CardItem.SetSingature(roleName, CardLayout.DateOf(DateTime.Now));
        CardItem.Object.SetActive(false);
        m_EditCardItem.SetCardItem(CardItem);
        m_EditCardItem.SetDragAction(OnCardDragStart, OnCardDragEnd);
        foreach (var item in m_EditCardItem.Items) (item.m_DragParent, item.CanDrop, item.OnTapAction) = (m_DragRoot, point => CanDropCard(item, point), OnTap);
        m_ButtonRandom.OnClickEvent += PlayRandom;
        m_ButtonOk.OnClickEvent += PlayOk;
        m_ButtonOk.Object.SetActive(false);
        m_ButtonDisable.SetActive(true);
        GuideWhoHesitates();
    }

    public void PlayList(List<Texture> textures)
    {
        ShowCard();
        LoadLeftCard(textures);
    }

    public void Play(CardEditTextureData record)
    {
        ShowCard();
        LoadLeftCard(record);
    }

    private void ShowCard()
    {
        Object.SetActive(true);
        CardItem.Object.SetActive(true);
    }

    /// <summary>Offers these photographs.</summary>
    public void LoadLeftCard(List<Texture> textures)
    {
        m_TextureList = [.. textures];
        if (m_EditState == EditState.Dance) _danced = m_TextureList;
        ClearThumbnails();
        for (var i = 0; i < textures.Count; i++)
        {
            var thumbnail = CardEditDragButton.Create(m_LeftRoot);
            (thumbnail.OnDragStartAction, thumbnail.OnDragEndAction) = (OnDragStartAction, OnDragEndAction);
            (thumbnail.CanDrop, thumbnail.OnTapAction) = (point => FindPlace(point) >= 0, OnTap);
            thumbnail.SetDragParent(m_DragRoot);
            thumbnail.SetSize(m_Size);
            thumbnail.SetTexture(textures[i]);
            thumbnail.Lie(i);
            m_DragButtonList.Add(thumbnail);
        }
        if (m_EditState == EditState.Dance) Arrange();
        else SetPhotoMiddle();
        ShowState();
    }

    public void LoadLeftCard(CardEditTextureData record) => LoadLeftCard(record.list.ConvertAll(static entry => entry.texture));

    private void ClearThumbnails()
    {
        // A photograph that goes can't change places any more: it would leave a hole.
        m_DragButtonList.Clear();
        for (var i = m_LeftRoot.ChildCount - 1; i >= 0; i--) SceneObject.Destroy(m_LeftRoot.Child(i));
    }

    /// <summary>Frees the photographs that are not on the card.</summary>
    public void ClearNoUsedTexture()
    {
        m_DragButtonList.ForEach(static thumbnail => thumbnail.DestroyTexture());
        ClearThumbnails();
    }

    /// <summary>After every change: OK shows with a full card or when no photograph is left, and each one knows the next empty place.</summary>
    private void ShowState()
    {
        var next = m_EditCardItem.FirstEmpty;
        var goal = next < 0 ? null : CardItem.GetImage(next)!.Object.GetOrAdd<DropPlace>();
        m_DragButtonList.ForEach(thumbnail => thumbnail.m_Goal = goal);
        var isOpen = next >= 0 && m_DragButtonList.Exists(static thumbnail => !thumbnail.IsUsed);
        m_ButtonDisable.SetActive(isOpen);
        if (isOpen) m_ButtonOk.Hide();
        else if (!m_ButtonOk.Object.ActiveSelf) m_ButtonOk.PlayWithEffect();
    }

    public void PlayOk(LumoUINormalButton button)
    {
        if (m_OKFinish) return;
        m_OKFinish = true;
        StopGuide();
        FirstWedding.PhotographsPlaced();
        if (OnOKAction is { } action) action();
        else WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
    }

    public void Playloading() => m_Loading.SetActive(true);

    public void StopLoading() => m_Loading.SetActive(false);

    /// <summary>Which draws the editor; none for the usual interface.</summary>
    public void SetUICamera(Camera? camera) => m_UICamera = camera;

    /// <summary>The finished card's picture, without anything around it. None when there is no card.</summary>
    public Texture? DrawCard()
    {
        if (!Alive(CardItem)) return null;
        StopGuide();
        foreach (var item in m_EditCardItem.Items) item.BeStill();
        // The curtain comes over it in the same moment.
        foreach (var around in new[] { m_BG, m_List.Object, m_ButtonRoot })
        {
            var group = around.GetOrAdd<CanvasGroup>();
            Tweens.Fade(group, 0, LeaveSeconds).OnComplete(() =>
            {
                around.SetActive(false);
                group.Alpha = 1;
            });
        }
        return CardPicture.Draw(CardItem);
    }

    /// <summary>
    /// Draws the finished card at once and writes its two files on another thread. The outcome tells the names of the small one and the big
    /// one; none when there is no card, and an error when the disk is full.
    /// </summary>
    public async Task<Pair<string, string>?> SaveTexture()
    {
        if (DrawCard() is not { } picture) return null;
        var names = CardPicture.NewNames();
        await CardPicture.Write(picture, names).ConfigureAwait(false);
        return names;
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        m_DragButtonList.ForEach(static thumbnail => thumbnail.DestroyTexture());
        m_EditCardItem.ClearTexture();
    }
}
