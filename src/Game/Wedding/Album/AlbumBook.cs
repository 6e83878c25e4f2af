using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The album's book. Each page has two places, one above the other. Only the cards on the two pages that are open exist, so that the album
/// needs no more memory after many weddings.
/// </summary>
public sealed class AlbumBook : Component, IDrag, IEndDrag
{
    /// <summary>On the two open pages.</summary>
    private const int Places = 4;

    /// <summary>Of the open book and of the room that the buttons beside it need, in layout units.</summary>
    private const float Width = 922, Beside = 236;

    /// <summary>Compared to its pictures the book is as large as the window allows; in a narrow one the buttons lie below it.</summary>
    private const float LeastScale = 0.95f, MostScale = 1.17f;

    /// <summary>A leaf turns in 14 frames of a film, and 3 later a card lands.</summary>
    private const double TurnSeconds = 14 / 24.0, LandDelay = 3 / 24.0, LandSeconds = 0.22;

    /// <summary>How far a finger wipes to turn the page, in layout units.</summary>
    private const float Wipe = 60;

    /// <summary>Cards lie as if put there by hand: places from the book's middle, and turns in degrees.</summary>
    private static readonly (Vector2 At, float Turn)[] Spots =
        [(new(-224, 92), 1.5f), (new(-218, -168), -1.5f), (new(220, 92), -1.5f), (new(224, -168), 1.5f)];

    [Setting] public SceneObject pages = null!;
    [Setting] public BookLeaf leaf = null!;
    [Setting] public SceneObject nextButton = null!;
    [Setting] public SceneObject backButton = null!;

    /// <summary>A dried petal that comes loose when a page turns.</summary>
    [Setting] public Image petal = null!;

    private readonly SceneObject[] _cells = new SceneObject[Places];
    private IReadOnlyList<CardItemData> _cards = [];
    private int _leastCount, _spread;
    private bool _isTurning;

    /// <summary>A card was touched; with the object that shows it.</summary>
    public event Action<CardItemData, SceneObject>? OnCardEvent;

    /// <summary>A card that waited for room on the disk may come while the album is open.</summary>
    private int Count => Math.Max(_cards.Count, _leastCount);

    /// <summary>Two places a page, two pages side by side.</summary>
    public int SpreadCount => ((Count + 1) / 2 + 1) / 2;

    /// <param name="cards">The oldest first.</param>
    /// <param name="minNum">How many places there are at least.</param>
    public void Open(IReadOnlyList<CardItemData> cards, int minNum)
    {
        (_cards, _leastCount) = (cards, minNum);
        for (var i = 0; i < Places; i++) _cells[i] = MakeCell(i);
        ShowButtons();
    }

    /// <summary>The window may change its shape.</summary>
    public override void OnFrame()
    {
        var scale = Math.Clamp((InterfaceSpace.Size.X - Beside) / Width, LeastScale, MostScale);
        if (Transform.LocalScale.X != scale) Transform.LocalScale = new Vector3(scale);
    }

    /// <summary>Whoever wants to see that the next pages wait for cards can turn them by hand; the button leads to cards only.</summary>
    private void ShowButtons()
    {
        nextButton.SetActive((_spread + 1) * Places < _cards.Count);
        backButton.SetActive(_spread > 0);
    }

    private SceneObject MakeCell(int place)
    {
        var index = _spread * Places + place;
        var cell = index < _cards.Count ? MakeCard(index) : index < Count ? MakeEmpty(index) : MakeFlowers(place);
        var (at, turn) = Spots[place];
        cell.Transform.LocalPosition = new Vector3(at, 0);
        cell.Transform.LocalEuler = new Vector3(0, 0, turn);
        return cell;
    }

    private SceneObject MakeCard(int index)
    {
        var item = AlbumItem.CreateItem(_cards[index], pages, index + 1);
        item.OnClickEvent = (data, cell) => OnCardEvent?.Invoke(data, cell);
        return item.Object;
    }

    private SceneObject MakeEmpty(int index)
    {
        var item = LumoLoad.InstantiateOrCreate<AlbumEmptyItem>("empty", pages, TransStayOption.Non);
        item.SetIndex(index);
        return item.Object;
    }

    /// <summary>Two on a page are each other's mirror image.</summary>
    private SceneObject MakeFlowers(int place)
    {
        var flowers = LumoLoad.Instantiate("AlbumFlowers", pages)!;
        flowers.Transform.LocalScale = new Vector3(place % 2 == 0 ? 1 : -1, 1, 1);
        return flowers;
    }

    /// <param name="step">1 to the next pages, -1 to those before.</param>
    public void Turn(int step)
    {
        if (_isTurning || _spread + step < 0 || _spread + step >= SpreadCount) return;
        _spread += step;
        StartRoutine(PlayTurn(step > 0));
    }

    /// <summary>
    /// The leaf takes the cards of its two pages along, and below it those of the next one come to light. One card comes late: it falls onto
    /// the page when that lies.
    /// </summary>
    private IEnumerator PlayTurn(bool forward)
    {
        _isTurning = true;
        SceneObject[] before = [.. _cells];
        using var untouched = LumoMainController.BlockTouch(this);
        try
        {
            LumoAudio.PlaySound(GameAudioId.photos_woosh_103);
            for (var i = 0; i < Places; i++) _cells[i] = MakeCell(i);
            // From where the last one was left, the next pages would be seen for a frame.
            leaf.Way = forward ? 0 : 1;
            var lifted = leaf.Lift();
            // On the right the leaf shows what was there, or what will be; on the left the other way round.
            for (var i = 0; i < Places; i++) ((i < Places / 2) == forward ? _cells : before)[i].Transform.SetParent(lifted.Transform, ReparentMode.KeepLocalValues);
            var late = Array.Find(forward ? _cells[..(Places / 2)] : _cells[(Places / 2)..], static cell => cell.Get<AlbumItem>() is not null);
            late?.Transform.LocalScale = Vector3.Zero;
            DropPetal(forward);
            Tweens.Value(forward ? 0 : 1, forward ? 1 : 0, TurnSeconds, way => leaf.Way = way, leaf).With(Ease.InOutSine);
            yield return new WaitSeconds(TurnSeconds);
            Lay(before);
            yield return new WaitSeconds(LandDelay);
            if (late is not null) Land(late);
            _isTurning = false;
        }
        finally
        {
            // Another pop-up has covered the album in the middle of it.
            if (_isTurning) LayAtOnce(before);
            ShowButtons();
        }
    }

    /// <summary>The pages that were turned lie, and what was on the ones before is gone.</summary>
    private void Lay(SceneObject[] before)
    {
        foreach (var cell in before) SceneObject.Destroy(cell);
        foreach (var cell in _cells)
        {
            cell.Transform.SetParent(pages.Transform, ReparentMode.KeepLocalValues);
            cell.Transform.SiblingIndex = pages.ChildCount - 1;
        }
        leaf.Lay();
    }

    private void LayAtOnce(SceneObject[] before)
    {
        _isTurning = false;
        Tweens.Cancel(leaf);
        Lay(before);
        foreach (var cell in _cells.Where(static cell => cell.Get<AlbumItem>() is not null)) cell.Transform.LocalScale = Vector3.One;
    }

    private static void Land(SceneObject cell)
    {
        cell.Transform.LocalScale = new Vector3(1.25f);
        Tweens.Scale(cell, Vector3.One, LandSeconds).With(Ease.OutBack);
        LumoAudio.PlaySound(GameAudioId.show_photo);
    }

    /// <summary>Down the page that comes to light.</summary>
    private void DropPetal(bool forward)
    {
        var falling = petal.Object;
        Tweens.Cancel(falling);
        Tweens.Cancel(petal);
        falling.SetActive(true);
        petal.Color = petal.Color.WithAlpha(1);
        falling.Transform.LocalPosition = new Vector3(forward ? 60 : -380, 200, 0);
        falling.Transform.LocalEuler = new Vector3(0, 0, -30);
        Tweens.MoveLocalY(falling, -290, 2.4).With(Ease.InOutSine);
        Tweens.MoveLocalX(falling, falling.Transform.LocalPosition.X + 46, 0.6).With(Ease.InOutSine).PingPong(4);
        Tweens.RotateLocal(falling, new Vector3(0, 0, 50), 0.6).With(Ease.InOutSine).PingPong(4);
        Tweens.Fade(petal, 0, 0.5).After(2.2).OnComplete(() => falling.SetActive(false));
    }

    public void OnDrag(PointerEvent e) { }

    /// <summary>Pages also turn under a wiping finger.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        var way = (e.Position - e.PressPosition).X / InterfaceSpace.PixelsPerUnit;
        if (LumoMainController.Instance.TouchEnable && MathF.Abs(way) > Wipe) Turn(way < 0 ? 1 : -1);
    }
}
