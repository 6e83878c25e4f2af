/*
 * Runs the game against a local server whose answers each test sets, and checks what the client
 * believes and keeps. Begin installs the answers, starts the game and waits for the connection;
 * after that a test changes _connected or _scores, triggers a call and lets the host run until the
 * effect shows. The server's list of requests tells how often it was asked. Covered are connecting
 * an account, changing to another player with a backup, friends' scores and their pictures on the
 * map.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Tests;

/// <summary>Accounts, friends and their scores, with a game server that may refuse or talk nonsense.</summary>
public sealed class SocialSyncTests : ServedTests
{
    /// <summary>
    /// Answer to requests for the player's social state; null stands for a refusal, which the
    /// client tries three times.
    /// </summary>
    private string? _connected = "{}";
    private string? _scores = "[]";
    private int _completed;

    private string Backups => Path.Combine(_folder.Data, "DB", "Backups");

    private void Begin()
    {
        // The fields are read at each request, so a test can change them after the start. The
        // order of the cases matters: exact requests first, then those with "Score", then an empty
        // object. A new player with id "0" is logged in as "7", while "5" keeps its id.
        _server.Answer = asked => asked switch
        {
            "POST /players/login" => $$"""{"playerId": {{ZVPreferences.GetValue("playerId", "0").Replace("0", "7", StringComparison.Ordinal)}}, "token": "t"}""",
            "GET /players/5" => """{"playerData": {"first": {"value": 50}, "socialState": {"playerName": "Bo", "gameCenterId": "G:1"}}}""",
            "POST /players/7/socialstate" or "GET /players/7/socialstate" => _connected,
            _ when asked.Contains("Score", StringComparison.Ordinal) => _scores,
            _ => "{}",
        };
        Start("OnDemand");
        // Waits for the login to finish, so that a test's own answers meet only the calls it
        // makes.
        Assert.True(UntilServed(static () => Started && Get<ModelSyncService>().State == SyncLoopState.Connected));
        Get<SocialSyncCompletedSignal>().AddListener(() => _completed++);
    }

    private int Requests(string path) => _server.Asked.ToArray().Count(asked => asked.Contains(path, StringComparison.Ordinal));

    private static void Connect(string id) => Get<SocialSync>().ConnectToNetwork(new SocialConnectData { network = SocialNetwork.GameCenter, userId = id });

    /// <summary>
    /// Completion needs an object with a usable playerId. "7" is the current player, so account and
    /// name are kept; "0" completes too, but leaves no account. An empty, missing or path-like id,
    /// a list, a page or a refusal neither completes nor stores anything.
    /// </summary>
    [Theory]
    [InlineData("""{"playerId": "7", "socialState": {"playerName": "Ana"}}""", 1, "G:1", "Ana")]
    [InlineData("""{"playerId": "0", "socialState": {}}""", 1, null, null)]
    [InlineData("""{"playerId": "0", "socialState": "Ana"}""", 1, null, null)]
    [InlineData("""{"playerId": ""}""", 0, null, null)]
    [InlineData("""{"playerId": "5/../9", "socialState": {"playerName": "Eve"}}""", 0, null, null)]
    [InlineData("""{"socialState": {"playerName": "Eve"}}""", 0, null, null)]
    [InlineData("[5]", 0, null, null)]
    [InlineData("<p>busy</p>", 0, null, null)]
    [InlineData(null, 0, null, null)]
    public void An_account_is_remembered_only_when_the_server_has_taken_it(string? answer, int completed, string? account, string? name)
    {
        Begin();
        _connected = answer;
        Connect("G:1");
        // A refusal is tried three times, but an answer that makes no sense is not asked for
        // again.
        Assert.True(UntilServed(() => Requests("socialstate") == (answer is null ? 3 : 1)));
        // The result is not asserted, as the rows end in different ways: completed, on hold, or
        // neither when the 60 seconds are over.
        UntilServed(() => _completed > 0 || Get<ModelSyncService>().State == SyncLoopState.DisconnectedOnHold || Time.Now > 60);
        Assert.Equal((completed, account, name), (_completed, Get<SocialStateModel>().GetGameCenterId(), Get<SocialStateModel>().GetPlayerName()));
        Assert.Equal("7", ZVPreferences.GetValue("playerId", "0"));
    }

    [Fact]
    public void Nobody_is_connected_without_an_account_or_twice()
    {
        Begin();
        // Would move the game to player 5 if a request went out, which the last check would
        // notice.
        _connected = """{"playerId": "5"}""";
        Get<SocialStateModel>().SetGameCenterId("G:1");
        Connect("");
        Connect(" ");
        Assert.Equal(0, _completed);
        // This account is already stored, so completion comes at once and without a request.
        Connect("G:1");
        Assert.Equal(1, _completed);
        Get<SocialSync>().SwitchUser("");
        // Gives a late request time to appear before they are counted.
        _host.Seconds(10);
        Assert.Equal(0, Requests("socialstate"));
        Assert.Equal("7", ZVPreferences.GetValue("playerId", "0"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_player_takes_over_only_when_a_backup_keeps_the_first_ones_progress(bool canBackUp)
    {
        Begin();
        _connected = """{"playerId": "5", "socialState": {"playerName": "Bo"}}""";
        Get<IGameDB>().UpdateState("first", """{"value": 3}""");
        // The value 3 has to be written out before the change, for the backup to hold it.
        Assert.True(Get<IGameDB>().Flush());
        // Removes earlier backups, so that what is found later was made by this change of player.
        if (Directory.Exists(Backups)) Directory.Delete(Backups, recursive: true);
        // A file with the folder's name keeps the backup from being written there.
        if (!canBackUp) File.WriteAllText(Backups, "in the way");
        Connect("G:1");
        // 50 is the value that the server has for player 5. Without a backup it does not arrive,
        // and id, name and progress stay with player 7.
        Assert.Equal(canBackUp, UntilServed(static () => Get<IGameDB>().LoadState<First>()!.value == 50));
        Assert.Equal(canBackUp ? ("5", "Bo") : ("7", null), (ZVPreferences.GetValue("playerId", "0"), Get<SocialStateModel>().GetPlayerName()));
        Assert.Equal(0, _completed);
        if (!canBackUp) return;
        // The running game is closed before its live store is overwritten; the value read
        // afterwards is the 3 saved at the beginning.
        _host.Dispose();
        // Whoever puts the backup back has the first player's game again.
        File.Copy(Directory.GetFiles(Backups).Order(StringComparer.Ordinal).First(), _folder.Live, overwrite: true);
        Assert.Equal(3, _folder.Look(static store => store.LoadState<First>()!.value));
    }

    [Fact]
    public void Friends_scores_are_asked_for_once_an_hour_and_nonsense_replaces_none()
    {
        Begin();
        var news = new List<string>();
        Get<RelationshipsScoresUpdateSignal>().AddListener(levels => news.AddRange(levels));
        // Each row is an answer and whether a request is expected. The fourth has one usable entry
        // among broken ones, two of which carry the same level 3.
        foreach (var (answer, isAsked) in new (string?, bool)[]
        {
            ("""{"id": "3"}""", true), ("[]", true), (null, true),
            ("""[4, {}, {"id": 3, "scores": [{"playerId": "5", "score": 90}]}, {"id": 3, "scores": "none"}, {"id": "3", "scores": null}]""", true), ("[]", false),
        })
        {
            _scores = answer;
            var before = Requests("realtionshipsScore/3");
            Preferences.Delete("rslt_3");
            // Puts the last request 59 minutes back, just inside the hour, so none may follow.
            if (!isAsked) Preferences.Set("rslt_3", DateTime.UtcNow.AddMinutes(-59).ToFileTimeUtc().ToString(System.Globalization.CultureInfo.InvariantCulture));
            var stamp = Preferences.GetString("rslt_3");
            Get<SocialSync>().RefreshRelationsScores("3");
            // A new stamp is the sign that the call is through. It is written after a refusal as
            // well, so failures also start the hour.
            if (isAsked) Assert.True(UntilServed(() => Preferences.GetString("rslt_3") != stamp));
            else _host.Seconds(5);
            Assert.Equal(isAsked ? answer is null ? 3 : 1 : 0, Requests("realtionshipsScore/3") - before);
        }
        // A clock that was ahead is right again.
        Preferences.Set("rslt_3", DateTime.UtcNow.AddYears(9).ToFileTimeUtc().ToString(System.Globalization.CultureInfo.InvariantCulture));
        var asked = Requests("realtionshipsScore/3");
        Get<SocialSync>().RefreshRelationsScores("3");
        Assert.True(UntilServed(() => Requests("realtionshipsScore/3") > asked));
        Assert.Equal(["3"], news);
        // The 90 outlives the broken entries for level 3 in its own answer and the request made
        // after it.
        Assert.Equal(90, Assert.Single(Get<RelationshipScoreStateModel>().GetScores("3")!).score);
    }

    [Fact]
    public void Pictures_stand_at_the_levels_that_were_reached()
    {
        _server.Files["/bo.png"] = PngWriter.Encode(1, 1, [1, 2, 3, 255]);
        _server.Files["/page.png"] = "<p>gone</p>"u8.ToArray();
        Begin();
        Assert.True(UntilServed(static () => SceneObject.Find("Opening") is not null));
        // Only Bo qualifies: Ada has no picture, Ben has reached no level, and Cleo's address
        // delivers a page instead of an image.
        foreach (var (id, picture, level) in new[] { ("Ada", "", 3), ("Ben", "bo.png", 0), ("Bo", "bo.png", 4), ("Cleo", "page.png", 5) })
        {
            var address = picture.Length > 0 ? _server.Address + picture : "";
            Get<IGameDB>().SaveSharedState("relationship_state", id,
                $$$"""{"id": "{{{id}}}", "progress": {"maxLevel": {{{level}}}}, "image": {"assetType": 0, "value": "{{{address}}}"}}""");
        }
        var map = new SceneObject("Map");
        var pins = map.Add<Pins>();
        map.Add<SocialMapView>();
        Get<SyncSharedStateSignal>().Dispatch(["relationship_state"]);
        // Waits until the page was asked for as well; the two seconds after that would let a wrong
        // pin appear.
        Assert.True(UntilServed(() => pins.Levels.Count > 0 && Requests("page.png") > 0));
        _host.Seconds(2);
        // Distinct, because it matters where a picture stands and not how often it is set.
        Assert.Equal([4], pins.Levels.Distinct());
    }

    [Fact]
    public void After_a_login_the_account_is_told_and_nobody_waits_for_it_any_more()
    {
        Begin();
        Get<SocialStateModel>().WaitingForSocialLogin = true;
        Get<SocialNetworkLoginCompletedSignal>().Dispatch(true, "");
        Assert.False(Get<SocialStateModel>().WaitingForSocialLogin);
        Get<SocialNetworkUserEmailReadySignal>().Dispatch("ana@example.org");
        Assert.Equal("ana@example.org", Get<SocialStateModel>().GetEmail());
        Get<SocialNetworkAppRequestSignal>().Dispatch(true, "sent");
        Get<SocialNetworkServerVerificationCompleteSignal>().Dispatch(SocialNetwork.Facebook);
        Get<SocialNetworkInitSignal>().Dispatch();
        _host.Seconds(2);
        // None of these signals may make the client ask for the social state.
        Assert.Equal(0, Requests("socialstate"));
    }

    /// <summary>
    /// Stands in for the game's map on the same object as the view and notes the levels instead of
    /// drawing.
    /// </summary>
    private sealed class Pins : Component, IMapImagesDisplayer
    {
        public List<int> Levels { get; } = [];

        public void DisplayImageForLevel(int level, Texture image) => Levels.Add(level);
    }
}
