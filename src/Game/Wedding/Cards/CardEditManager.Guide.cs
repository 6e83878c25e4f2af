using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The hand that shows where photographs go: by itself at the first weddings, later to whoever hesitates.</summary>
public sealed partial class CardEditManager
{
    /// <summary>Of doing nothing, until the hand comes again.</summary>
    private const double Patience = 2.5;

    private bool m_InGuide, _isNew;
    private Tween? _again;

    private bool IsNewToPlayer => GameCenter.GetItemCount(GameCenterData.KEY_WEDDINGGURU) < KnownWeddings;

    /// <summary>The player may begin. Their OK is told as the end of <see cref="WeddingSceneStep.EditPhoto_Dance"/>.</summary>
    public void PlayDanceGuide()
    {
        FirstWedding.PhotographsShown();
        _isNew = IsNewToPlayer;
        // The card may have come back filled.
        if (!_isNew || m_EditCardItem.FirstEmpty < 0) return;
        if ((m_DragButtonList.Skip(1).FirstOrDefault(static t => !t.IsUsed) ?? NextPhotograph) is { } first) ShowGuide(first);
    }

    /// <summary>The same for a game's photographs, once they have their places.</summary>
    public void PlayGameGuide()
    {
        _isNew = false;
        if (IsNewToPlayer) StartRoutine(LumoWait.WaitForFrame(2, () =>
        {
            if (m_DragButtonList.Count > 0) ShowGuide(m_DragButtonList[0]);
        }));
    }

    private void ShowGuide(CardEditDragButton thumbnail)
    {
        // On a full card photographs change places, but nobody is led to cover the kiss.
        var place = m_EditCardItem.FirstEmpty;
        if (place < 0) place = m_EditCardItem.GetTextureList().FindIndex(p => p != Kiss);
        if (place < 0) return;
        m_InGuide = true;
        m_GuideControl.ShowGuide(thumbnail.Transform, CardItem.GetImage(place)!.Transform);
    }

    public void StopGuide()
    {
        _again?.Cancel();
        if (!m_InGuide) return;
        m_InGuide = false;
        m_GuideControl.HideGuide();
    }

    /// <summary>Whoever is new to it and stops half way sees the hand again.</summary>
    private void GuideOn()
    {
        _again?.Cancel();
        if (!_isNew || m_EditCardItem.FirstEmpty < 0) return;
        _again = Tweens.Call(Patience, () =>
        {
            if (NextPhotograph is { } next) ShowGuide(next);
        }, this);
    }

    /// <summary>To be seen in the list, while the card has room.</summary>
    private CardEditDragButton? NextPhotograph => m_DragButtonList.Find(t => !t.IsUsed && t.Goal is not null && m_List.IsOver(t.Grip));

    private void GuideWhoHesitates() => Object.Add<NextStepGuide>(g =>
    {
        g.NextThing = () => m_InGuide || m_OKFinish ? null : NextPhotograph;
        g.Next = () => m_InGuide || m_OKFinish || !m_ButtonOk.Object.ActiveInHierarchy ? null : m_ButtonOk.Object;
    });
}
