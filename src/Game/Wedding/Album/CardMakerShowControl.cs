using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// Shows a wedding's finished card large, when the office has shown its result. Loading it also puts the card into the album, if it isn't
/// there yet, and tidies up the wedding's other files.
/// </summary>
public sealed class CardMakerShowControl : GameBackView
{
    [Setting] public LumoUINormalButton m_TapButton = null!;
    [Setting] public TextureImage m_RawCard = null!;

    [Inject] public GameSaveModule m_SaveModule { get; set; } = null!;

    private WeddingResultData m_ResultData = null!;
    private Action? m_CloseAction;
    private bool m_InClose, m_CloseEnable;

    /// <summary>There is a card to show. A cut short wedding leaves none.</summary>
    public bool HasCard => m_RawCard.Source is not null;

    /// <summary>Until then the card may have to be made once more, from the photographs.</summary>
    private bool IsStored => m_ResultData.cardBigPath.Length > 0;

    public static CardMakerShowControl Create(SceneObject parent) =>
        LumoLoad.Instantiate<CardMakerShowControl>("wedding_card_show", parent, TransStayOption.Local)!;

    public void SetResultData(WeddingResultData result) => m_ResultData = result;

    /// <summary>For the player's tap or back key; it runs once.</summary>
    public void SetCloseAction(Action action) => m_CloseAction = action;

    public void SetCloseEnable(bool enable) => m_CloseEnable = enable;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_TapButton.OnClickEvent += Close;
        Object.Add<NextStepGuide>(g => g.Next = () => m_CloseEnable && !m_InClose ? m_TapButton.Object : null);
    }

    /// <summary>While the office still loads.</summary>
    public IEnumerator LoadCard()
    {
        Object.SetActive(true);
        yield return LoadCardItem();
        if (IsStored) ClearFile();
        yield return EndOfFrame.Wait;
    }

    private IEnumerator LoadCardItem()
    {
        if (m_ResultData.UnwrittenCard is { } picture) m_RawCard.ShowFilling(picture);
        if (m_ResultData.cardBigPath.Length == 0) yield break;
        m_SaveModule.KeepCard(m_ResultData);
        yield return PhotographFile.Load(WeddingFiles.AddressOf(WeddingFiles.Cards, m_ResultData.cardBigPath), m_RawCard.ShowFilling);
    }

    /// <summary>Deletes the photographs that were needed until now.</summary>
    public void ClearFile()
    {
        m_ResultData.bgData?.CLearFile();
        m_ResultData.cardData?.CLearFile();
    }

    /// <summary>The player may close the card, which hands the wedding in, as soon as its files are there.</summary>
    public IEnumerator Play()
    {
        yield return new WaitUntil(() => !m_ResultData.IsSavingCard);
        if (IsStored) ClearFile();
        using (LumoMainController.BlockTouch(this)) yield return new WaitSeconds(0.1);
        m_TapButton.Object.SetActive(true);
    }

    private void Close(LumoUINormalButton? button)
    {
        if (!m_CloseEnable || m_InClose) return;
        m_InClose = true;
        m_CloseAction?.Invoke();
    }

    protected override void OnBackButtonClick() => Close(null);

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        m_RawCard.Clear();
    }
}
