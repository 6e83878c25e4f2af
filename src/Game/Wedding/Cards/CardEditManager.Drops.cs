using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Where photographs go when they are dropped or tapped.</summary>
public sealed partial class CardEditManager
{
    private const string PutDownSound = GameAudioId.task_bar_open_012;

    /// <summary>Where a photograph was put last.</summary>
    private int _last;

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
        _last = place;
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

    /// <summary>From the list into the next empty place; on a full card into the one after the last, which changes places with it.</summary>
    private void OnTap(CardEditDragButton tapped)
    {
        StopGuide();
        var (place, start) = (m_EditCardItem.FirstEmpty, tapped.Transform.Position);
        if (place < 0) place = (_last + 1) % CardItem.SlotCount;
        Put(tapped, place);
        m_EditCardItem.Items[place].FallFrom(start, tapped.PrintSize);
        m_EditCardItem.Items[place].FlyTo(tapped);
        GuideOn();
    }

    /// <summary>From the card home into the list, or, where nothing is empty, in exchange for what waits there.</summary>
    private void OnTap(CardEditMaskItem tapped)
    {
        StopGuide();
        var home = m_DragButtonList.Find(t => t.IsHomeOf(tapped.RawTexture)) ?? m_DragButtonList.Find(static t => t.IsUsed) ?? m_DragButtonList.FirstOrDefault();
        if (home is not null)
        {
            var (start, before) = (home.Transform.Position, home.PrintSize);
            Put(home, tapped.Index);
            if (tapped.IsUsed) tapped.FallFrom(start, before);
            tapped.FlyTo(home);
        }
        GuideOn();
    }
}
