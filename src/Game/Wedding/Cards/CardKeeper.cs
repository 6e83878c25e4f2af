using System.Collections;
using System.Threading.Tasks;
using Engine;
using Game.Jobs;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Game.Wedding;

/// <summary>Brings finished cards into the album, however long that takes: a full disk only delays them. It lives as long as the program.</summary>
public sealed class CardKeeper : GameView
{
    /// <summary>Seconds until the disk may have room again.</summary>
    private const double Patience = 5;

    /// <summary>Cards that wait, by the names of their big files. Those of an earlier run are missing here, until they are made again.</summary>
    private readonly Dictionary<string, Texture> _pictures = [];
    private bool _isTrying;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameTaskManager GameTaskManager { get; set; } = null!;
    [Inject] public IGameDB GameDB { get; set; } = null!;

    private CardSaveData Album => SaveModule.CardData;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Forget(Album.waiting.FindAll(static w => !w.isOwed));
        // A newer version of the game may have photographs of its own there.
        if (GameDB is not GameDB { PlaysApart: true })
            WeddingFiles.DeleteAllBut(WeddingFiles.Photographs, TaskRecordModel.CurTaskSystems.SelectMany(static j => j.WeddingData.GetPhotographs())
                .Concat(Album.waiting.SelectMany(static w => w.photographs)));
        StartRoutine(TryAgain());
    }

    /// <summary>Takes over a wedding's card. As soon as its files are there, or there is no room for them, the wedding counts.</summary>
    /// <param name="picture">None when there was no memory to draw it: it is made later.</param>
    /// <param name="design">The card's, 1 to 12.</param>
    /// <param name="photographs">For each place the file of its photograph.</param>
    public void Keep(WeddingResultData result, Texture? picture, int design, List<string> photographs)
    {
        var names = CardPicture.NewNames();
        var card = result.MakeCard(names.First!, names.Second!);
        var waiting = new WaitingCardData { card = card, names = result.roleName, design = design, photographs = photographs };
        Change(() => Album.waiting.Add(waiting));
        (result.UnwrittenCard, result.IsSavingCard) = (picture, true);
        var saving = picture is null ? Task.FromException(new InvalidOperationException("It isn't drawn")) : CardPicture.Write(picture, names);
        saving.ContinueWith(writing => MainThread.Post(() =>
        {
            result.IsSavingCard = false;
            Change(() =>
            {
                if (writing.Exception is null) PutIn(waiting);
                else waiting.isOwed = true;
                GameTaskManager.NoteWeddingPlayed();
            });
            if (writing.Exception is null)
            {
                (result.UnwrittenCard, result.cardSmallPath, result.cardBigPath) = (null, names.First!, names.Second!);
                return;
            }
            Log.Error($"The wedding's card can't be saved yet: {writing.Exception.InnerException?.Message}");
            if (picture is not null) _pictures[names.Second!] = picture;
            StartRoutine(TryAgain());
        }), TaskContinuationOptions.ExecuteSynchronously);
    }

    private void PutIn(WaitingCardData waiting)
    {
        Album.waiting.RemoveAll(w => w.card.cardPath == waiting.card.cardPath);
        Album.AddItemData(waiting.card);
    }

    private void Change(Action action) => TaskRecordModel.Change(() =>
    {
        action();
        SaveModule.SaveState();
    });

    /// <summary>They will never come into the album, so their files go.</summary>
    private void Forget(List<WaitingCardData> cards)
    {
        if (cards.Count == 0) return;
        Change(() => Album.waiting.RemoveAll(cards.Contains));
        WeddingFiles.Delete(WeddingFiles.Cards, cards.SelectMany(static w => new[] { w.card.path, w.card.cardPath }));
    }

    private IEnumerator TryAgain()
    {
        if (_isTrying) yield break;
        _isTrying = true;
        while (Album.waiting.Find(static w => w.isOwed) is { } waiting)
        {
            yield return new WaitSeconds(Patience);
            var name = waiting.card.cardPath;
            if (!_pictures.ContainsKey(name)) yield return MakeAgain(waiting);
            if (!_pictures.TryGetValue(name, out var picture)) continue;
            var writing = CardPicture.Write(picture, new(waiting.card.path, name));
            yield return FileWork.WaitFor(writing);
            if (writing.Exception is not null) continue;
            Change(() => PutIn(waiting));
            _pictures.Remove(name);
            WeddingFiles.Delete(WeddingFiles.Photographs, waiting.photographs);
        }
        _isTrying = false;
    }

    /// <summary>A routine for a card whose picture has gone with the program, or was never drawn. Without any photograph there is none.</summary>
    private IEnumerator MakeAgain(WaitingCardData waiting)
    {
        var card = CardMakerItem.Create(CardLayout.NumberOf(waiting.design), Object);
        card.SetSingature(waiting.names, CardLayout.DateOf(waiting.card.time));
        yield return card.LoadTexture(new WeddingShootSaveData { m_ScreenShootList = waiting.photographs });
        if (card.GetNeedCount() == card.SlotCount) Forget([waiting]);
        else Guard.Call(card, c => _pictures[waiting.card.cardPath] = CardPicture.Draw(c));
        SceneObject.Destroy(card.Object);
    }
}
