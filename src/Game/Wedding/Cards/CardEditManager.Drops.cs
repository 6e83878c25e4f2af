using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Where photographs go when they are dropped or tapped.</summary>
public sealed partial class CardEditManager
{
    private const string PutDownSound = GameAudioId.task_bar_open_012;

    /// <summary>The photograph that was tapped while nothing was empty: the next one tapped changes places with it.</summary>
    private LumoUIDragButton? _chosen;
    private Tween? _chosenPulse;

    /// <summary>The card's place for a photograph that is let go there, or a little beside it; -1 for none.</summary>
    private int FindPlace(Vector2 point) =>
        CardItem.GetTouchIndex(m_UICamera, point) is >= 0 and var place ? place : CardItem.GetNearestIndex(m_UICamera, point);

    private CardEditDragButton? FindThumbnail(Vector2 point) => m_DragButtonList.Find(thumbnail =>
    {
        var local = thumbnail.Transform.ToLocal(InterfaceSpace.ToWorld(point));
        return m_List.IsOver(point) && thumbnail.TouchRectTransform.Contains(new Vector2(local.X, local.Y));
    });

    /// <summary>To its own place it flies home.</summary>
    private bool CanDropCard(CardEditMaskItem item, Vector2 point) =>
        FindThumbnail(point) is not null || FindPlace(point) is var place && place >= 0 && place != item.Index;

    private void OnDragStartAction(CardEditDragButton thumbnail)
    {
        Choose(null);
        StopGuide();
    }

    private void OnDragEndAction(CardEditDragButton thumbnail, Vector2 point)
    {
        var place = FindPlace(point);
        if (place >= 0) Put(thumbnail, place);
        GuideOn();
    }

    /// <summary>What lay in the place goes to the list.</summary>
    private void Put(CardEditDragButton thumbnail, int place)
    {
        var before = m_EditCardItem.GetTexture(place);
        _dealt.Remove(thumbnail.EditTexture);
        m_EditCardItem.SetTexture(place, thumbnail.EditTexture);
        thumbnail.SetTexture(before);
        m_EditCardItem.PlayPutDown(place);
        LumoAudio.PlaySound(PutDownSound);
        Keep();
    }

    private void OnCardDragStart(CardEditMaskItem item)
    {
        CardItem.SetItemActive(item.Index, true);
        Choose(null);
        StopGuide();
    }

    private void OnCardDragEnd(CardEditMaskItem item, Vector3 point)
    {
        CardItem.SetItemActive(item.Index, false);
        var screen = new Vector2(point.X, point.Y);
        if (FindThumbnail(screen) is { } thumbnail)
        {
            Put(thumbnail, item.Index);
            thumbnail.PlayPutDown();
        }
        else if (FindPlace(screen) is var place && place >= 0 && place != item.Index) Swap(item.Index, place);
        GuideOn();
    }

    private void Swap(int from, int to)
    {
        var moved = m_EditCardItem.GetTexture(from);
        _dealt.Remove(moved);
        m_EditCardItem.SetTexture(from, m_EditCardItem.GetTexture(to));
        m_EditCardItem.SetTexture(to, moved);
        m_EditCardItem.PlayPutDown(to);
        LumoAudio.PlaySound(PutDownSound);
        Keep();
    }

    /// <summary>
    /// A tapped photograph falls into the next empty place, or into the only one. On a full card with several, two that are tapped one after
    /// the other change places.
    /// </summary>
    private void OnTap(LumoUIDragButton tapped)
    {
        StopGuide();
        var first = _chosen;
        Choose(null);
        if (first == tapped) return;
        if (tapped is CardEditDragButton thumbnail && m_EditCardItem.FirstEmpty is var empty and >= 0)
        {
            var start = thumbnail.Transform.Position;
            Put(thumbnail, empty);
            m_EditCardItem.Items[empty].FallFrom(start, thumbnail.PrintSize);
            GuideOn();
            return;
        }
        switch (first, tapped)
        {
            case (_, CardEditDragButton only) when CardItem.SlotCount == 1:
                PutFlying(only, m_EditCardItem.Items[0]);
                break;
            case (CardEditDragButton from, CardEditMaskItem to):
                PutFlying(from, to);
                break;
            case (CardEditMaskItem to, CardEditDragButton from):
                PutFlying(from, to);
                break;
            case (CardEditMaskItem from, CardEditMaskItem to):
                var (left, right) = (from.Transform.Position, to.Transform.Position);
                Swap(from.Index, to.Index);
                to.FallFrom(left, from.PrintSize);
                from.FallFrom(right, to.PrintSize);
                break;
            default:
                Choose(tapped);
                break;
        }
    }

    private void PutFlying(CardEditDragButton from, CardEditMaskItem to)
    {
        var start = from.Transform.Position;
        Put(from, to.Index);
        to.FallFrom(start, from.PrintSize);
        from.PlayPutDown();
    }

    /// <summary>It swings until another one is tapped.</summary>
    private void Choose(LumoUIDragButton? photograph)
    {
        _chosenPulse?.Cancel();
        if (Alive(_chosen))
        {
            _chosen.Transform.LocalEuler = Vector3.Zero;
            Mark(_chosen, isChosen: false);
        }
        _chosen = photograph;
        if (photograph is null) return;
        Mark(photograph, isChosen: true);
        photograph.Transform.LocalEuler = new Vector3(0, 0, -2.5f);
        _chosenPulse = Tweens.RotateLocal(photograph.Object, new Vector3(0, 0, 2.5f), 0.35).With(Ease.InOutSine).PingPong();
    }

    private static void Mark(LumoUIDragButton photograph, bool isChosen)
    {
        (photograph as CardEditDragButton)?.SetChosen(isChosen);
        (photograph as CardEditMaskItem)?.SetChosen(isChosen);
    }
}
