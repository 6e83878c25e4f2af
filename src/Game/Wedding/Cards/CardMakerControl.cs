using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>
/// Shoots photographs straight onto a card: each pops up in the middle and flies into its place. No scene shows it: the games after the dance
/// take <see cref="WGCardMakerControl"/>.
/// </summary>
public sealed class CardMakerControl : GameView
{
    private const float HiddenY = -120, ShownX = 25, ShownY = 60;

    [Setting] public TextureImage m_ShowImage = null!;
    [Setting] public Image m_MaskImage = null!;

    /// <summary>Carries the photograph that flies.</summary>
    [Setting] public SceneObject m_ScaleParent = null!;
    [Setting] public LumoUINormalButton m_ButtonShoot = null!;
    [Setting] public CardMakerShoot m_ShootControl = null!;
    [Setting] public CardMakerNumber m_CardNumber = null!;

    /// <summary>Slides in with the shutter.</summary>
    [Setting] public SceneObject m_CardMoveRoot = null!;
    [Setting] public SceneObject m_CardLoadRoot = null!;

    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;

    private readonly List<Texture> m_TextureList = [];
    private bool m_InPlay;

    public CardMakerItem CardItem { get; private set; } = null!;

    public void Init()
    {
        m_ButtonShoot.OnClickEvent += Play;
        m_ButtonShoot.Transform.LocalPosition = m_ButtonShoot.Transform.LocalPosition with { Y = HiddenY };
        m_ScaleParent.SetActive(false);
        m_MaskImage.Object.SetActive(false);
        LoadCard();
    }

    public void LoadCard()
    {
        CardItem = CardMakerItem.Create(CardLayout.NumberOf(TaskModule.CurSelectTask?.WeddingData.index_Card ?? 0), m_CardLoadRoot);
        m_CardNumber.SetCount(CardItem.GetNeedCount());
    }

    public void ShowShootButton()
    {
        m_ButtonShoot.handleClick = false;
        Tweens.MoveLocalX(m_CardMoveRoot, ShownX, 0.3);
        Tweens.MoveLocalY(m_ButtonShoot.Object, ShownY, 0.3).OnComplete(() => m_ButtonShoot.handleClick = true);
    }

    public void Play(LumoUINormalButton button)
    {
        if (m_InPlay) return;
        m_CardNumber.SetCount(Math.Max(0, CardItem.GetNeedCount() - 1));
        StartRoutine(TakeShoot());
    }

    public IEnumerator TakeShoot()
    {
        m_InPlay = true;
        m_ButtonShoot.handleClick = false;
        yield return ShutterFlash.Play(m_MaskImage);
        m_MaskImage.Object.SetActive(false);
        var index = CardItem.GetShootIndex();
        var shot = m_ShootControl.TakeShoot(CardItem.SizeList[index]);
        m_TextureList.Add(shot);
        if (index == CardItem.SlotCount - 1) m_ButtonShoot.Object.SetActive(false);
        yield return CardEditShootShow.FlyTo(CardItem, index, shot, m_ScaleParent, m_ShowImage);
        CardItem.SetSprite(index, shot);
        yield return new WaitSeconds(0.1);
        m_InPlay = false;
        m_ButtonShoot.handleClick = true;
    }

    /// <summary>Frees all photographs that it took.</summary>
    public void Clear()
    {
        m_TextureList.ForEach(static shot => shot.Release());
        m_TextureList.Clear();
    }
}
