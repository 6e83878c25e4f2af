using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The dice deals photographs, but what the player has laid on the card stays there, and the kiss is never missing.</summary>
public sealed partial class CardEditManager
{
    /// <summary>So many deals are tried for one.</summary>
    private const int Deals = 60;

    private readonly Dictionary<Texture, FarView> _farViews = [];

    /// <summary>Lie on the card by chance only: the player has touched none of them since.</summary>
    private readonly HashSet<Texture?> _dealt = [];

    /// <summary>The photograph that no card should lack, if there is one.</summary>
    public Texture? Kiss { get; set; }

    /// <summary>Photographs that the dice deals only when there are too few others.</summary>
    public IReadOnlySet<Texture?> TurnedAway { get; set; } = new HashSet<Texture?>();

    /// <summary>What a card's largest place is for: the kiss, and the couple from near, which is taken right after it.</summary>
    private HashSet<Texture?> Leads => Kiss is null ? [] : [Kiss, _danced.ElementAtOrDefault(_danced.IndexOf(Kiss) + 1)];

    public void PlayRandom(LumoUINormalButton button)
    {
        if (m_DragButtonList.Count == 0) return;
        var own = m_EditCardItem.GetTextureList().OfType<Texture>().Where(p => !_dealt.Contains(p)).ToHashSet();
        if (m_EditState == EditState.Dance) PlayRandom_Dance(own);
        else PlayRandom_Game(own);
        _dealt.UnionWith(m_EditCardItem.GetTextureList().OfType<Texture>().Where(p => !own.Contains(p)));
        LumoAudio.PlaySound(PutDownSound);
        Keep();
        StopGuide();
    }

    /// <summary>Every place that the player hasn't filled gets another photograph; they come again only when there are too few.</summary>
    private void PlayRandom_Dance(HashSet<Texture> own)
    {
        var before = m_EditCardItem.GetTextureList();
        var free = Enumerable.Range(0, before.Count).Where(i => before[i] is not { } p || !own.Contains(p)).ToList();
        var offered = m_TextureList.FindAll(p => !own.Contains(p));
        if (free.Count == 0)
        {
            // All of them are the player's own: they change places, if there is more than one.
            free = [.. Enumerable.Range(0, before.Count)];
            if (before.Count > 1) offered = [.. own];
        }
        if (offered.Count == 0) offered = [.. m_TextureList];
        // In a single place the kiss comes first, and then another one with every throw.
        var isKissDue = Kiss is not null && offered.Contains(Kiss) && (free.Count > 1 || before[free[0]] is null);
        if (free.Count == 1 && offered.Count > 1) offered.Remove(before[free[0]]!);
        var card = Best(() =>
        {
            var ids = new LumoRandomIdGenerator(offered.Count);
            var deal = before.ToList();
            free.ForEach(place => deal[place] = offered[ids.RandomId()]);
            if (isKissDue && !deal.Contains(Kiss)) deal[Chance.One(free)] = Kiss;
            return deal;
        }, static deal => deal, [], free.Count > 1 ? Leads : []);

        for (var i = 0; i < m_DragButtonList.Count; i++) m_DragButtonList[i].SetTexture(m_TextureList[i]);
        foreach (var place in free)
        {
            m_EditCardItem.SetTexture(place, card[place]);
            var home = m_DragButtonList[m_TextureList.IndexOf(card[place]!)];
            m_EditCardItem.Items[place].FallFrom(home.Transform.Position, home.PrintSize);
        }
        for (var i = 0; i < m_DragButtonList.Count; i++)
            if (card.Contains(m_TextureList[i])) m_DragButtonList[i].Clear();
            else if (before.IndexOf(m_TextureList[i]) is >= 0 and var place) m_EditCardItem.Items[place].FlyTo(m_DragButtonList[i]);
    }

    /// <summary>All photographs are dealt anew, so that at least one of the list's lies on the card.</summary>
    private void PlayRandom_Game(HashSet<Texture> own)
    {
        var (waiting, places) = (m_DragButtonList.Count, CardItem.SlotCount);
        List<Texture?> pool = [.. m_DragButtonList.Select(static t => t.EditTexture), .. m_EditCardItem.GetTextureList()];
        HashSet<Texture?> treasures = [.. own, Kiss];
        var (card, list) = Best(() =>
        {
            var count = Math.Min(waiting, places) <= 1 ? 1 : Chance.Next(1, Math.Min(waiting, places));
            var (slots, first, rest) = (new LumoRandomIdGenerator(places), new LumoRandomIdGenerator(count), new LumoRandomIdGenerator(waiting + places - count));
            var deal = new Texture?[places];
            for (var i = 0; i < places; i++) deal[slots.RandomId()] = pool[i < count ? first.RandomId() : count + rest.RandomId()];
            return (Card: deal, List: m_DragButtonList.ConvertAll(_ => pool[count + rest.RandomId()]));
        }, static deal => deal.Card, treasures, Leads);
        for (var place = 0; place < places; place++)
        {
            m_EditCardItem.SetTexture(place, card[place]);
            m_EditCardItem.PlayPutDown(place);
        }
        foreach (var (thumbnail, photograph) in m_DragButtonList.Zip(list))
        {
            thumbnail.SetTexture(photograph);
            thumbnail.PlayPutDown();
        }
    }

    /// <summary>
    /// A deal that changes the card, if there is one; of those, one with most of the treasures on it; of those, one with a lead in a place as
    /// large as any; of those, one with most faces to be seen; and of those, the one in which photographs that look alike lie farthest apart.
    /// </summary>
    private T Best<T>(Func<T> deal, Func<T, IReadOnlyList<Texture?>> cardOf, HashSet<Texture?> treasures, HashSet<Texture?> leads)
    {
        var areas = CardItem.SizeList.ConvertAll(static size => size.X * size.Y);
        var largest = areas.Max();
        var before = m_EditCardItem.GetTextureList();
        return Enumerable.Range(0, Deals).Select(_ => deal()).MaxBy(d =>
        {
            var card = cardOf(d);
            var isLed = card.Where((p, place) => p is not null && areas[place] >= largest && leads.Contains(p)).Any();
            return (!card.SequenceEqual(before), card.Count(p => p is not null && treasures.Contains(p)), isLed, -card.Count(TurnedAway.Contains), Variety(card));
        })!;
    }

    private float Variety(IReadOnlyList<Texture?> card)
    {
        var least = float.MaxValue;
        for (var i = 0; i < card.Count; i++)
            for (var j = 0; j < i; j++)
                if (card[i] is { } one && card[j] is { } other)
                    least = Math.Min(least, FarViewOf(one).DifferenceTo(FarViewOf(other)) * Vector3.Distance(PlaceOf(i), PlaceOf(j)));
        return least;
    }

    private Vector3 PlaceOf(int index) => CardItem.GetImage(index)!.Transform.LocalPosition;

    private FarView FarViewOf(Texture photograph) =>
        _farViews.TryGetValue(photograph, out var view) ? view : _farViews[photograph] = new FarView(photograph);
}
