using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes photographs straight into the empty places of a card: each one is shown large, then flies to its place.</summary>
public sealed class WGPhotoMakerControl : GameView
{
    private const float AwayX = -3000, ButtonX = 25, ButtonY = 60;

    private const double ShowSeconds = 0.5, ReadingSeconds = 3;

    [Setting] public TextureImage m_ShowImage = null!;

    /// <summary>White, over the whole screen.</summary>
    [Setting] public Image m_MaskImage = null!;

    /// <summary>Draws only for a photograph.</summary>
    [Setting] public Camera m_ShootCamera = null!;

    /// <summary>Carries the flying photograph.</summary>
    [Setting] public SceneObject m_ScaleParent = null!;
    [Setting] public LumoUINormalButton m_ButtonShoot = null!;
    [Setting] public LumoUINormalButton m_ShowButton = null!;
    [Setting] public LumoUINormalButton m_HideButton = null!;
    [Setting] public CardMakerShoot m_ShootControl = null!;
    [Setting] public CardEditControl m_CardEditControl = null!;

    /// <summary>Slides in together with the shutter's button.</summary>
    [Setting] public SceneObject m_CardMoveRoot = null!;

    /// <summary>Holds the card while it is small.</summary>
    [Setting] public SceneObject m_CardLoadRoot = null!;

    /// <summary>Lies behind the large card.</summary>
    [Setting] public SceneObject m_ScreenMask = null!;

    /// <summary>Holds the large card.</summary>
    [Setting] public SceneObject m_ShowRoot = null!;

    private readonly List<Texture> m_TextureList = [];
    private CardMakerItem? m_CaidItem;
    private bool m_InPlay, m_InShow, m_InHide;

    /// <summary>None before <see cref="SetCardItem"/>.</summary>
    public CardMakerItem? CardItem => m_CaidItem;

    /// <summary>The card has no empty place left.</summary>
    public Action? OnFinishAction { get; set; }

    /// <summary>The card is small again.</summary>
    public Action? OnHideAction { get; set; }

    /// <summary>At the end of <see cref="PlayEndShow"/>; runs once.</summary>
    public Action? OnEndAction { get; set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_ButtonShoot.OnClickEvent += Play;
        m_HideButton.OnClickEvent += HideCard;
        m_ShowButton.OnClickEvent += ShowCard;
        m_ScaleParent.SetActive(false);
    }

    /// <param name="cardItem">None for a new card of the first design.</param>
    public void SetCardItem(CardMakerItem? cardItem)
    {
        m_CardLoadRoot.Transform.LocalPosition = m_CardLoadRoot.Transform.LocalPosition with { X = AwayX };
        m_CaidItem = cardItem ?? CardMakerItem.Create(1, m_CardLoadRoot);
        LumoLoad.SetParent(m_CaidItem.Object, m_CardLoadRoot, TransStayOption.Local);
        m_CaidItem.Transform.LocalPosition = Vector3.Zero;
        m_CardEditControl.Init(m_CaidItem);
        m_CardEditControl.SetButtonActive(false);
        m_HideButton.Object.SetActive(false);
    }

    /// <summary>Takes as many photographs off the card as the game will bring, and numbers the empty places.</summary>
    public void SetPhotoType(PhotoType type)
    {
        var card = m_CaidItem!;
        var places = new LumoRandomIdGenerator(card.SlotCount);
        for (var i = 0; i < WGPhotoConfig.GetPoseCount(type); i++) card.DeleteTexture(places.RandomId());
        var number = 0;
        for (var i = 0; i < card.SlotCount; i++)
        {
            var isEmpty = !card.GetTextureEnable(i);
            m_CardEditControl.SetNumberActive(i, isEmpty);
            if (isEmpty) m_CardEditControl.SetNumber(i, ++number);
        }
    }

    public void ShowShootButton()
    {
        m_ButtonShoot.handleClick = false;
        Tweens.MoveLocalX(m_CardMoveRoot, ButtonX, 0.3);
        Tweens.MoveLocalY(m_ButtonShoot.Object, ButtonY, 0.2).OnComplete(() => m_ButtonShoot.handleClick = true);
    }

    public void ShowCardRoot() => Tweens.MoveLocalX(m_CardLoadRoot, 0, 0.4);

    public void Play(LumoUINormalButton button)
    {
        if (!m_InPlay) StartRoutine(TakeShoot());
    }

    public IEnumerator TakeShoot()
    {
        if (m_InPlay || m_CaidItem is not { } card) yield break;
        (m_InPlay, m_ButtonShoot.Enabled) = (true, false);
        yield return ShutterFlash.Play(m_MaskImage);
        m_MaskImage.Object.SetActive(false);
        var place = card.GetShootIndex();
        m_ShootCamera.Enabled = true;
        var shot = m_ShootControl.TakeShoot(card.SizeList[place]);
        m_ShootCamera.Enabled = false;
        m_TextureList.Add(shot);
        yield return CardEditShootShow.FlyTo(card, place, shot, m_ScaleParent, m_ShowImage);
        m_CardEditControl.SetNumberActive(place, false);
        // The card would free it with its own.
        card.SetTexture(place, shot);
        yield return new WaitSeconds(0.1);
        (m_InPlay, m_ButtonShoot.Enabled) = (false, true);
        if (card.IsFinished) OnFinishAction?.Invoke();
    }

    public void ShowCard(LumoUINormalButton? button = null)
    {
        m_InHide = false;
        m_ShowButton.Object.SetActive(false);
        m_ScreenMask.SetActive(true);
        m_CardEditControl.SetButtonActive(true);
        MoveCard(m_ShowRoot, () =>
        {
            m_HideButton.Object.SetActive(true);
            m_InShow = true;
        });
    }

    public void HideCard(LumoUINormalButton? button = null)
    {
        if (!m_InShow || m_InHide) return;
        m_InHide = true;
        m_HideButton.Object.SetActive(false);
        m_ShowButton.Object.SetActive(true);
        MoveCard(m_CardLoadRoot, () =>
        {
            m_CardEditControl.SetButtonActive(false);
            m_ScreenMask.SetActive(false);
            m_InShow = false;
            OnHideAction?.Invoke();
        });
    }

    private void MoveCard(SceneObject to, Action done)
    {
        var card = m_CaidItem!.Object;
        Tweens.Cancel(card);
        LumoLoad.SetParent(card, to, TransStayOption.World);
        Tweens.MoveLocal(card, Vector3.Zero, ShowSeconds).With(Ease.InSine);
        var way = Tweens.Scale(card, Vector3.One, ShowSeconds).With(Ease.InSine).OnComplete(done);
        LumoMainController.BlockTouch(way);
    }

    /// <summary>For the back key: true when there was a large card to put away.</summary>
    public bool BackHideCard()
    {
        if (!m_InShow) return false;
        HideCard();
        return true;
    }

    /// <summary>A routine that leaves time to look at the large card.</summary>
    public IEnumerator WaitForClose()
    {
        yield return new WaitSeconds(ReadingSeconds);
        HideCard();
    }

    /// <summary>A routine that shows the finished card until the player or time ends it.</summary>
    public IEnumerator PlayEndShow(Action? endAction)
    {
        ShowCard();
        OnEndAction = endAction;
        m_HideButton.OnClickEvent -= HideCard;
        m_HideButton.OnClickEvent += _ => End();
        yield return new WaitSeconds(ReadingSeconds);
        End();
    }

    private void End()
    {
        var end = OnEndAction;
        OnEndAction = null;
        end?.Invoke();
    }

    public void SetShowButtonEnable(bool active) => m_ShowButton.Enabled = active;

    /// <summary>Frees all photographs taken here. The card shows them until then.</summary>
    public void Clear()
    {
        var card = Living(m_CaidItem);
        for (var i = 0; i < card?.SlotCount; i++)
            if (card.GetImage(i)!.Source is { } shown && m_TextureList.Contains(shown)) card.SetTexture(i, null);
        m_TextureList.ForEach(static shot => shot.Release());
        m_TextureList.Clear();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Clear();
    }
}
