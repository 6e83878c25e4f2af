/*
 * Registers six scenes around the card editor, each the same Page with other steps. On its first
 * frame a Page chooses a job, opens all photographs, makes the canvas and then runs its steps as a
 * routine. MakeEditor and MakeCard are shared by the steps; they work on the currently selected
 * job and replace the editor in _editor. So a step that wants another job has to select it first,
 * and one that makes several cards has to destroy each editor before the next.
 */
using System.Collections;
using System.Threading.Tasks;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>
/// Thank-you cards without a wedding, with the photographs that the interface's pictures are made of: ./view CardTable after a dance,
/// ./view CardTableGame after a game, ./view FilledAlbum with many cards,
/// ./view CardChoice when one is chosen in the office, ./view CardResult when that has shown the wedding, ./view FirstResult after one wish.
/// </summary>
internal static class CardTable
{
    /// <summary>
    /// The album gives card i + 1 to the editor, so this shows the cards 1 to 11 once each.
    /// </summary>
    private const int AlbumCards = 11;

    /// <summary>Whose photographs are whose, the best one first.</summary>
    private static readonly string[][] Weddings = [["kiss", "hand", "friends"], ["heart", "waltz", "silly"], ["cheek"], ["wings", "jump"]];

    /// <summary>Of couples, as the interface's pictures use them.</summary>
    public static string PhotographFolder => Path.Combine(Host.Settings.ResourcesFolder, "..", "..", "art", "interface", "photos", "couples");

    public static void Register()
    {
        Add("CardTable", static page => page.AfterDance());
        Add("CardTableGame", static page => page.AfterGame());
        Add("FilledAlbum", static page => page.OpenAlbum());
        Add("CardChoice", static page => page.Choose());
        Add("CardResult", static page => page.ShowResult());
        Add("FirstResult", static page => page.ShowResult(wishes: 1));
    }

    /// <summary>
    /// Steps is set right after the page is added, since Open needs it on the first frame.
    /// </summary>
    private static void Add(string name, Func<Page, IEnumerator> steps) => PageScene.Register(name, page => page.Add<Page>().Steps = steps);

    private sealed class Page : GameView
    {
        private readonly List<Texture> _photographs = [];
        private CardEditManager _editor = null!;
        private SceneObject _canvas = null!;

        public Func<Page, IEnumerator> Steps { get; set; } = null!;

        public override void OnFirstFrame() => StartRoutine(Open());

        private IEnumerator Open()
        {
            // MakeEditor relies on a selected job; the first mission of the day has to exist for
            // that.
            LumoRoot.GetInstance<TaskRecordModel>().CurSelectTask = LumoRoot.GetInstance<ScheduleManager>().GetCurDayMission()[0];
            // Sorted by name, because MakeCard pairs the same sorted list of files with these
            // textures by position.
            foreach (var file in Directory.GetFiles(PhotographFolder, "*.jpg").Order()) _photographs.Add(PictureFile.Open(file));
            _canvas = Ui.Canvas(Object);
            Ui.Picture(_canvas, "UI/kit/curtain", 0, 0, 1664, 768);
            yield return Steps(this);
        }

        private void MakeEditor(int card)
        {
            var job = LumoRoot.GetInstance<TaskRecordModel>().CurSelectTask!;
            // The number goes into the job before the card is loaded, since LoadRightCard is told
            // only the customer.
            job.WeddingData.index_Card = card;
            _editor = CardEditManager.Make(_canvas);
            _editor.LoadRightCard(job.CustomerKey);
        }

        public IEnumerator Choose()
        {
            LumoRoot.GetInstance<GameRoleStateModel>().IsFtueFinished = true;
            var jobs = LumoRoot.GetInstance<TaskRecordModel>();
            // The first job with at least one wish for its thank-you card; without such a job the
            // one chosen in Open stays.
            jobs.CurSelectTask = jobs.CurTaskSystems.Find(static j => j.GetTaskItem(TaskType.ThanksCard) is { TaskTargetItems.Count: > 0 }) ?? jobs.CurSelectTask;
            PreparationPopups.Create(TaskType.ThanksCard, _canvas, static _ => { });
            yield break;
        }

        public IEnumerator AfterDance()
        {
            MakeEditor(1);
            _editor.SetDanceState();
            // Nine photographs are played, and the slice throws when the folder holds fewer.
            _editor.PlayList(_photographs[..9]);
            _editor.PlayDanceGuide();
            yield break;
        }

        public IEnumerator AfterGame()
        {
            // The dance is set up completely before the game goes on with the same editor.
            yield return AfterDance();
            // The card is filled first, and only then are the textures left over cleared, before
            // the state changes to the game.
            _editor.PlayRandom(_editor.m_ButtonRandom);
            _editor.ClearNoUsedTexture();
            _editor.SetGameState();
            _editor.LoadLeftCard([PictureFile.Open(Path.Combine(PhotographFolder, "wings.jpg"))]);
            _editor.PlayGameGuide();
        }

        /// <param name="own">Others come only onto a card that has more places.</param>
        private Task<Pair<string, string>?> MakeCard(int card, string[]? own = null)
        {
            MakeEditor(card);
            _editor.SetDanceState();
            // File names and textures are put together again, so that the couple's own photographs
            // can be moved to the front. The sort is stable: within both groups the order by name
            // stays.
            var photographs = Directory.GetFiles(PhotographFolder, "*.jpg").Order().Zip(_photographs)
                .OrderBy(p => own is null || own.Contains(Path.GetFileNameWithoutExtension(p.First)) ? 0 : 1).Select(static p => p.Second);
            // Without own photographs all are played. One own photograph on a card with three
            // places gives three, two of them from others; three on a card with one place are all
            // still played.
            _editor.PlayList([.. photographs.Take(own is null ? _photographs.Count : Math.Max(own.Length, _editor.CardItem.SlotCount))]);
            _editor.PlayRandom(_editor.m_ButtonRandom);
            // Saving goes on after the return, so the caller has to wait for the task before it
            // destroys the editor.
            return _editor.SaveTexture();
        }

        /// <summary>Of the job with the most wishes, all of which came true, or so many of them.</summary>
        public IEnumerator ShowResult(int? wishes = null)
        {
            var jobs = LumoRoot.GetInstance<TaskRecordModel>();
            var job = jobs.CurSelectTask = jobs.CurTaskSystems.MaxBy(static j => j.GetTaskCount())!;
            LumoRoot.GetInstance<GameRoleStateModel>().IsFtueFinished = true;
            // With 1 only the first wish is left, and the child wishes go too, so that they don't
            // count in the result.
            if (wishes is { } count) (job.TaskItemsList, job.TaskItemsChildList) = ([.. job.TaskItemsList.Take(count)], []);
            var saving = MakeCard(6);
            // Waiting by the frame lets the engine go on while the card is saved.
            yield return new WaitUntil(() => saving.IsCompleted);
            SceneObject.Destroy(_editor.Object);
            // The tasks and each of their wishes are marked separately; the child list may be
            // null.
            foreach (var task in job.TaskItemsList.Concat(job.TaskItemsChildList ?? []))
            {
                task.TaskCompleteState = true;
                task.TaskTargetItems.ForEach(static wish => wish.Complete = true);
            }
            var result = new WeddingResultData
            {
                roleName = job.CustomerKey, taskData = job, KissPicture = PictureFile.Open(Path.Combine(PhotographFolder, "kiss.jpg")),
                cardSmallPath = saving.Result!.First!, cardBigPath = saving.Result.Second!,
            };
            var manager = WeddingResultManager.Create(result, _canvas);
            manager.m_End = Ui.Picture(_canvas, "sticker-album", -330, -280, 140, 140).Object;
            // Second among the canvas's children, so it is drawn right after the curtain and
            // beneath what comes later.
            manager.m_End.Transform.SiblingIndex = 1;
            // The card is loaded to the end before the result plays.
            yield return manager.LoadCard();
            yield return manager.PlayResult();
        }

        public IEnumerator OpenAlbum()
        {
            var album = LumoRoot.GetInstance<GameSaveModule>().CardData;
            var jobs = LumoRoot.GetInstance<TaskRecordModel>();
            for (var i = 0; i < AlbumCards; i++)
            {
                // Jobs, photographs and results each start over at their own pace. The tenth card,
                // with i = 9, is number 10, takes the photographs of "heart" and gets the result
                // with value 4.
                jobs.CurSelectTask = jobs.CurTaskSystems[i % jobs.CurTaskSystems.Count];
                var saving = MakeCard(i + 1, Weddings[i % Weddings.Length]);
                yield return new WaitUntil(() => saving.IsCompleted);
                album.AddItemData(new CardItemData { path = saving.Result!.First!, cardPath = saving.Result.Second!, time = DateTime.Now, result = (WeddingResultType)(i % 5) });
                SceneObject.Destroy(_editor.Object);
            }
            // The album opens last, when all its cards have been added.
            LumoMainController.ShowPopup("Album", IModalMaskType.NonMasked);
        }
    }
}
