namespace Game.Jobs;

/// <summary>What was chosen for one wedding; stored with the job. 0 means not chosen.</summary>
public sealed class WeddingSaveData
{
    /// <summary>No game after the dance. Empty: one by chance; otherwise the game's scene.</summary>
    public const string Skip = "Skip";

    public CakeData cakeData = new();

    /// <summary>The cake that was made so far, finished or not, while the player looks into another shop; none otherwise.</summary>
    public CakeData? finishedCake;
    public int index_DJ;
    public int index_Card;
    public int index_Venue;
    public string miniGameType = "";

    /// <summary>From the ceremony until the player leaves: still set when the program was killed in between.</summary>
    public bool isPlaying;

    /// <summary>From the choice of a style until the dance has ended.</summary>
    public WeddingDanceSaveData? dancing;

    /// <summary>From the end of the dance until the wedding's result was seen.</summary>
    public WeddingDanceSaveData? danced;

    /// <summary>Who stands beside the couple and the friends whom the player dressed. They are made at the first visit, and come again to every later one.</summary>
    public List<GameRoleDB> bridesmaids = [], groomsmen = [];

    /// <summary>The six card designs that this job offers.</summary>
    public int[] cardIndexArray = [];

    /// <summary>It doesn't begin with the ceremony any more.</summary>
    public bool HasBegunDance() => dancing is not null || danced is not null;

    /// <summary>The files of all photographs so far.</summary>
    public IEnumerable<string> GetPhotographs() => new[] { dancing, danced }.OfType<WeddingDanceSaveData>().SelectMany(static dance => dance.photographs.GetFiles());

    /// <summary>For a new job.</summary>
    public void Init()
    {
        (index_Venue, index_DJ, index_Card, miniGameType) = (0, 0, 0, "");
        cakeData = CakeData.GetDefaultData();
        cardIndexArray = [.. Pick.Some(WeddingChoices.Cards, 6).Select(static c => c.Number)];
    }

    /// <summary>Chooses what no task asks the player to choose.</summary>
    public void SetRandom(TaskType type)
    {
        switch (type)
        {
            case TaskType.Cake:
                cakeData = CakeData.GetRandomData();
                cakeData.randomEnable = false;
                break;
            case TaskType.Venue:
                index_Venue = Pick.One(WeddingChoices.Venues).Number;
                break;
            case TaskType.DJs:
                index_DJ = Pick.One(WeddingChoices.Bands).Number;
                break;
            case TaskType.ThanksCard:
                index_Card = Pick.One(cardIndexArray);
                break;
        }
    }
}
