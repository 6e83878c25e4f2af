using Engine;

namespace Game.Jobs;

/// <summary>What a played wedding leaves behind until the office has shown it; it lives in memory only.</summary>
public sealed class WeddingResultData
{
    /// <summary>The job's key: both names, joined by "-".</summary>
    public string roleName = "";
    public Texture? HeadIcon_Boy;
    public Texture? HeadIcon_Girl;

    /// <summary>The moment of the kiss, 500 to 386; it leads the result.</summary>
    public Texture? KissPicture;
    public WeddingShootSaveData? bgData;
    public CardTextureSaveData? cardData;
    public TaskSystem? taskData;

    /// <summary>The wedding was played to its end, and nobody has seen its result yet.</summary>
    public bool weddingFinishedEnable;

    /// <summary>The finished card's files in the album's folder, the large and the small one; empty when there is none.</summary>
    public string cardBigPath = "", cardSmallPath = "";

    /// <summary>The finished card as it was drawn, until its files are there: an old disk may need half a minute, and a full one has no room.</summary>
    public Texture? UnwrittenCard;

    /// <summary>The card's files are still being written, and the wedding doesn't count yet.</summary>
    public bool IsSavingCard;

    /// <summary>What the player gets; the second list counts once the tutorial is over.</summary>
    public int GetScore(bool isFtueFinished) => GetResultScore() + (isFtueFinished ? GetChildResultScore() : 0);

    /// <summary>Of the first list.</summary>
    public int GetResultScore() => Score(taskData?.TaskItemsList);

    /// <summary>Of the list that follows the first.</summary>
    public int GetChildResultScore() => Score(taskData?.TaskItemsChildList);

    public WeddingResultType GetResultType() => taskData is null
        ? WeddingResultType.Good
        : WeddingResultGLD.GetResultType(taskData.GetTaskCount(), taskData.TaskItemsList.Sum(static t => t.Units().Count(static done => done)));

    /// <summary>What the album tells of this wedding.</summary>
    /// <param name="path">File name of the card's small picture.</param>
    /// <param name="cardPath">File name of the large one.</param>
    public CardItemData MakeCard(string path, string cardPath) =>
        new() { path = path, cardPath = cardPath, time = DateTime.Now, score = GetResultScore(), result = GetResultType() };

    private static int Score(List<TaskItem>? tasks) =>
        tasks?.Where(static t => t.TaskCompleteState).Sum(static t => t.Units().Sum(done => WeddingResultGLD.GetScore(t.TaskType, done))) ?? 0;

    public void ClearAssets()
    {
        HeadIcon_Boy?.Release();
        HeadIcon_Girl?.Release();
        KissPicture?.Release();
        HeadIcon_Boy = HeadIcon_Girl = KissPicture = null;
    }
}
