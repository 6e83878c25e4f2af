using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The album's book. Each page has two places, one above the other. Only the cards on the two pages that are open exist, so that the album
/// needs no more memory after many weddings.
/// </summary>
public sealed class AlbumBook : Component, IBeginDrag, IEndDrag
{
    /// <summary>On the two open pages.</summary>
    private const int Places = 4;

    /// <summary>The book is as large as the window allows, in layout units and compared to its pictures.</summary>
    private const float Width = 1044, MostScale = 1.09f;

    private const double StepSeconds = 3 / 24.0, LandSeconds = 0.22;

    /// <summary>How far a finger wipes to turn the page, in layout units.</summary>
    private const float Wipe = 60;

    /// <summary>Cards lie as if put there by hand: places from the book's middle, and turns in degrees.</summary>
    private static readonly (Vector2 At, float Turn)[] Spots =
        [(new(-222, 88), 2), (new(-216, -166), -1.5f), (new(218, 88), -2), (new(220, -166), 1.5f)];

    [Setting] public SceneObject pages = null!;
    [Setting] public Image leaf = null!;

    /// <summary>The five pictures of a page that turns from right to left.</summary>
    [Setting] public List<Sprite> turning = [];
    [Setting] public SceneObject nextButton = null!;
    [Setting] public SceneObject backButton = null!;

    /// <summary>A dried petal that comes loose when a page turns.</summary>
    [Setting] public Image petal = null!;

    private readonly SceneObject?[] _cells = new SceneObject?[Places];
    private IReadOnlyList<CardItemData> _cards = [];
    private int _count, _spread;
    private bool _isTurning;

    /// <summary>A card was touched; with the object that shows it.</summary>
    public event Action<CardItemData, SceneObject>? OnCardEvent;

    /// <summary>Two places a page, two pages side by side.</summary>
    public int SpreadCount => ((_count + 1) / 2 + 1) / 2;

    /// <param name="cards">The oldest first.</param>
    /// <param name="minNum">How many places there are at least.</param>
    public void Open(IReadOnlyList<CardItemData> cards, int minNum)
    {
        (_cards, _count) = (cards, Math.Max(cards.Count, minNum));
        Transform.LocalScale = new Vector3(Math.Min(MostScale, InterfaceSpace.Size.X / Width));
        for (var i = 0; i < Places; i++) _cells[i] = MakeCell(i);
        ShowButtons();
    }

    private void ShowButtons()
    {
        nextButton.SetActive(_spread < SpreadCount - 1);
        backButton.SetActive(_spread > 0);
    }

    private SceneObject? MakeCell(int place)
    {
        var index = _spread * Places + place;
        if (index >= _count) return null;
        var cell = index < _cards.Count ? MakeCard(index) : LumoLoad.InstantiateOrCreate<CanvasGroup>("empty", pages, TransStayOption.Non).Object;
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

    private void Clear(int place)
    {
        SceneObject.Destroy(_cells[place]);
        _cells[place] = null;
    }

    /// <param name="step">1 to the next pages, -1 to those before.</param>
    public void Turn(int step)
    {
        if (_isTurning || _spread + step < 0 || _spread + step >= SpreadCount) return;
        _spread += step;
        StartRoutine(PlayTurn(step > 0));
    }

    /// <summary>The page takes its cards along; those of the page below it land when it lies.</summary>
    private IEnumerator PlayTurn(bool forward)
    {
        _isTurning = true;
        using (LumoMainController.BlockTouch(this))
        {
            LumoAudio.PlaySound("Sfx/Video 2/Common/photos_woosh-1.03");
            leaf.Object.SetActive(true);
            // Their pictures are there when the page lies.
            var coming = Enumerable.Range(0, Places).Select(MakeCell).ToList();
            coming.ForEach(static cell => Hide(cell));
            for (var i = 0; i < turning.Count; i++)
            {
                leaf.Sprite = turning[forward ? i : turning.Count - 1 - i];
                // The leaf covers one page as it rises and the other one as it falls.
                if (i == 0) ClearPage(isRight: forward);
                if (i == turning.Count - 1) ClearPage(isRight: !forward);
                yield return new WaitSeconds(StepSeconds);
            }
            leaf.Object.SetActive(false);
            DropPetal();
            for (var i = 0; i < Places; i++)
            {
                if ((_cells[i] = coming[i]) is not { } cell) continue;
                Land(cell);
                yield return new WaitSeconds(0.07);
            }
        }
        _isTurning = false;
        ShowButtons();
    }

    private static void Hide(SceneObject? cell)
    {
        if (cell is not null) cell.Transform.LocalScale = Vector3.Zero;
    }

    private void ClearPage(bool isRight)
    {
        var first = isRight ? 2 : 0;
        Clear(first);
        Clear(first + 1);
    }

    private static void Land(SceneObject cell)
    {
        cell.Transform.LocalScale = new Vector3(1.25f);
        Tweens.Scale(cell, Vector3.One, LandSeconds).With(Ease.OutBack);
        if (cell.Get<AlbumItem>() is not null) LumoAudio.PlaySound("sound_effect/show_photo");
    }

    private void DropPetal()
    {
        var falling = petal.Object;
        Tweens.Cancel(falling);
        Tweens.Cancel(petal);
        falling.SetActive(true);
        petal.Color = petal.Color.WithAlpha(1);
        falling.Transform.LocalPosition = new Vector3(Chance.Coin() ? 60 : -380, 200, 0);
        falling.Transform.LocalEuler = new Vector3(0, 0, -30);
        Tweens.MoveLocalY(falling, -290, 2.4).With(Ease.InOutSine);
        Tweens.MoveLocalX(falling, falling.Transform.LocalPosition.X + 46, 0.6).With(Ease.InOutSine).PingPong(4);
        Tweens.RotateLocal(falling, new Vector3(0, 0, 50), 0.6).With(Ease.InOutSine).PingPong(4);
        Tweens.Fade(petal, 0, 0.5).After(2.2).OnComplete(() => falling.SetActive(false));
    }

    public void OnBeginDrag(PointerEvent e) { }

    /// <summary>Pages also turn under a wiping finger.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        var way = (e.Position - e.PressPosition).X / InterfaceSpace.PixelsPerUnit;
        if (LumoMainController.Instance.TouchEnable && MathF.Abs(way) > Wipe) Turn(way < 0 ? 1 : -1);
    }
}
