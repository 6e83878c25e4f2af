using Engine;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Game.Jobs;

/// <summary>The door to the game service, for players above 12: sign-in, medals, the score.</summary>
public sealed class LumoGcGpgsService : GameView
{
    /// <summary>Template of the pop-up that asks for the age.</summary>
    public const string AgeGatePopup = "GameAgeGatePopup";

    /// <summary>Of the age, in <see cref="GameRecordStateModel"/>.</summary>
    public const string AgeKey = "GameAgeGateAgeKey";

    private const int Grown = 12;

    private static LumoGcGpgsService? _instance;

    static LumoGcGpgsService() => Host.OnReset(static () => _instance = null);

    /// <summary>Made at its first use; stays until the program ends.</summary>
    public static LumoGcGpgsService Instance =>
        Living(_instance) ?? (_instance = new SceneObject(nameof(LumoGcGpgsService)).KeepAcrossScenes().Add<LumoGcGpgsService>());

    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] public IModalityManager modalityManager { get; set; } = null!;
    [Inject] public ISocialService socialService { get; set; } = null!;
    [Inject] public LeaderboardConfigModel leaderboardConfigModel { get; set; } = null!;
    [Inject] public AchievementsConfigModel achieveConfigModel { get; set; } = null!;

    private IModalHandle? ageGateModalHandle;
    private bool processingAgeGate, _isListening;

    /// <summary>The player is signed in: the moment to report what was earned before.</summary>
    public event Action? SignedIn;

    public bool AgeGateAgeSelected => recordStateModel.HasKey(AgeKey);

    public bool IsGcGpgsAllowed => recordStateModel.GetInt(AgeKey) > Grown;

    public bool IsGcGpgsReady => socialService.IsAuthenticated;

    public void SetAgeGateAge(int age) => recordStateModel.SetData(AgeKey, age);

    /// <summary>Signs in; asks for the age first when nobody has told it yet.</summary>
    public void ShowAgeGatePopup()
    {
        if (AgeGateAgeSelected)
        {
            AuthenticateGcGpgs();
            return;
        }
        if (processingAgeGate) return;
        processingAgeGate = true;
        ageGateModalHandle = new AppModalHandle(AgeGatePopup, IModalMaskType.NonMasked);
        ageGateModalHandle.CloseCompleteEvent += OnAgeGateClosed;
        modalityManager.Add(ageGateModalHandle, isOverriding: true, isStacking: false);
    }

    private void OnAgeGateClosed(IModalHandle handle)
    {
        handle.CloseCompleteEvent -= OnAgeGateClosed;
        (processingAgeGate, ageGateModalHandle) = (false, null);
        AuthenticateGcGpgs();
    }

    /// <summary>Does nothing for younger players.</summary>
    public void AuthenticateGcGpgs()
    {
        if (!IsGcGpgsAllowed) return;
        Log.Info("Initialize social service");
        if (!_isListening) socialService.onAuthenticateEvent += OnAuthenticate;
        _isListening = true;
        Log.Info("SocialService.Init");
        socialService.Init();
    }

    private void OnAuthenticate(bool success)
    {
        Log.Info($"onAuthenticateEvent {success}");
        if (success) SignedIn?.Invoke();
    }

    public void ShowLeaderboard() => socialService.ShowLeaderboard();

    public void ShowAchievements() => socialService.ShowAchievements();

    public void SetLeaderboardScoreByName(string name, int score) => SetLeaderboardScoreById(leaderboardConfigModel.GetLeaderboardId(name), score);

    /// <param name="id">The store's; without one there is nobody to tell.</param>
    public void SetLeaderboardScoreById(string id, int score)
    {
        // What is told belongs to a change of the player's records: a service that fails may not undo that.
        if (id.Length > 0) Guard.Call(socialService, s => s.SetPlayerScore(id, score));
    }

    /// <param name="progress">In percent.</param>
    public void SetAchievementProgressByName(string name, int progress) => SetAchievementProgressById(achieveConfigModel.GetAchievementId(name), progress);

    /// <inheritdoc cref="SetAchievementProgressByName"/>
    /// <param name="id">The store's; without one there is nobody to tell.</param>
    public void SetAchievementProgressById(string id, int progress)
    {
        if (id.Length > 0) Guard.Call(socialService, s => s.ReportProgress(id, progress));
    }

    public override void OnDestroyed()
    {
        if (_isListening) socialService.onAuthenticateEvent -= OnAuthenticate;
        if (_instance == this) _instance = null;
        base.OnDestroyed();
    }
}
