/*
 * Starts the whole game against a local server and checks what the two say to each other. The
 * delegate _server.Answer gets the method and path without the query and returns the body, or null
 * for a failure, while _server.Asked collects the full requests in order. A test sets Answer
 * before Start, drives the host with UntilServed until the game has started or a state is reached,
 * and then looks at Asked and at the services it takes from Get. Where only later traffic counts,
 * Asked is replaced by an empty list after the start, so that counts and indexes begin there.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Tests;

/// <summary>The whole start with a game server, without one, and with one that fails.</summary>
public sealed class ServerTests : ServedTests
{
    [Fact]
    public void Without_synchronisation_the_game_starts_at_once_and_asks_nobody()
    {
        Start("Off");
        Assert.True(_host.Until(() => Started, 0.5));
        var answers = new List<RequestResult>();
        GameApplication.Instance!.StartRoutine(Get<ConnectionHandler>().SendRequest(RequestType.GetCountry, (result, _) => answers.Add(result)));
        GameApplication.Instance!.StartRoutine(Get<ConnectionHandler>().SendAnalyticsReport(SdkAnalyticsEventType.LevelReport, "{}"));
        Get<ServerTime>().Refresh();
        Get<ModelSyncService>().ResumeConnectionAfterHold();
        Get<ModelSyncService>().SwitchUserAndRestartFlow("5");
        Get<RemoteImageService>().GetCachedRequest(_server.Address + "a.png");
        // Twenty seconds of game time give any of the calls above the chance to send something
        // late.
        _host.Seconds(20);
        Assert.Empty(_server.Asked);
        // The request still ends and tells its caller so, once; a routine waiting for the callback
        // would otherwise hang. The switch to player "5" leaves no trace in the preferences
        // either.
        Assert.Equal([RequestResult.CantReachServer], answers);
        Assert.Equal("0", ZVPreferences.GetValue("playerId", "0"));
    }

    /// <summary>
    /// Data and names must arrive escaped: "e 1" becomes e%201 and "G:1" becomes G%3A1. The
    /// addresses are compared letter for letter, including the spelling realtionshipsScore. In the
    /// last case the two spaces before FirstTimeConnect enclose an empty token, as an entry with a
    /// body reads address, token, body, and the answer "fine" to the login gave no token.
    /// </summary>
    [Theory]
    [InlineData(RequestType.GetCountry, "", "GET /country")]
    [InlineData(RequestType.GetRankAndNeighboursRequest, "e 1", "GET /events/e%201/bucket/0/leaderboard/neighbors?score=0")]
    [InlineData(RequestType.EventSystemRegistration, "e1", "POST /events/e1/players/0?playerName=")]
    [InlineData(RequestType.GetRelationshipsScores, "l1", "GET /players/0/realtionshipsScore/l1")]
    [InlineData(RequestType.ConnectToSocialNetwork, "",
        "POST /players/0/socialstate?type=GameCenter&id=G%3A1&playerName=%C3%84nne%20B&playerEmail=&playerImage=  FirstTimeConnect")]
    public void Each_request_has_its_address_and_its_outcome(RequestType type, string data, string expected)
    {
        // Each answer is the server's word, so none is asked for twice, and both come to who asked.
        _server.Answer = asked => asked == "GET /country" ? """{"error":{"code":3}}""" : "fine";
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        _server.Asked = [];
        var connect = new SocialConnectData { network = SocialNetwork.GameCenter, userId = "G:1", userName = "Änne B", userToken = "secret", firstTimeConnect = true };
        var (handler, answers) = (Get<ConnectionHandler>(), new List<RequestResult>());
        GameApplication.Instance!.StartRoutine(handler.SendRequest(type, (result, _) => answers.Add(result), data, connect));
        GameApplication.Instance!.StartRoutine(handler.SendRequest(RequestType.GetCountry, (result, _) => answers.Add(result)));
        Assert.True(UntilServed(() => answers.Count == 2));
        Assert.Contains(expected, _server.Asked);
        Assert.Equal(2, _server.Asked.Count);
        Assert.Contains(RequestResult.OkWithErrorInside, answers);
        // GET /country is answered with an error inside and everything else with "fine". So when
        // the type is GetCountry itself, both answers carry the error and no Ok may appear; for
        // the other types there is one of each.
        Assert.Equal(type == RequestType.GetCountry, !answers.Contains(RequestResult.Ok));
    }

    [Fact]
    public void Reports_reach_the_server_with_who_plays_and_what_happened()
    {
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        _server.Asked = [];
        var reports = Get<AnalyticsService>();
        // Of the four reports two are sent. "level 12" is not a number, while "12" below goes out
        // as the number 12, and the custom report has an empty name.
        reports.LevelReport("level 12", won: true, firstTime: true, firstWin: true, score: 5);
        reports.CustomReport("", "{}");
        reports.LevelReport("12", won: true, firstTime: false, firstWin: true, score: 5);
        reports.ReviveReport("3", rvAvailable: true, lifeAvailable: false, videoUsed: false, lifeUsed: true, iapBuy: true, reviveCounter: 2, popupType: 1);
        Assert.True(UntilServed(() => _server.Asked.Count == 2));
        Assert.Contains(_server.Asked, static a => a.StartsWith("POST /analytics/levelReport", StringComparison.Ordinal)
            && a.EndsWith("""platform":"Android","level":12,"win":true,"firstTime":false,"firstWin":true,"score":5}""", StringComparison.Ordinal));
        // The call passes both lifeUsed: true and iapBuy: true, but the report names only the
        // purchase: lifeUsed goes out as false.
        Assert.Contains(_server.Asked, static a => a.StartsWith("POST /analytics/reviveReport", StringComparison.Ordinal)
            && a.Contains("""lifeUsed":false,"nothingUsed":false,"iapBuy":true,"ReviveCounter":2""", StringComparison.Ordinal));
    }

    [Fact]
    public void A_player_whom_the_server_has_lost_keeps_all_and_begins_there_anew_once()
    {
        _folder.Look(store =>
        {
            // SyncState stores the 9 as something the server already has, not as an unsent change.
            // That it is sent later therefore shows that the records count as new for the new
            // player.
            store.SyncState("first", """{"value": 9}""");
            return true;
        });
        var isLost = true;
        _server.Answer = asked => asked switch
        {
            "POST /players/login" => isLost ? """{"error":{"code":500,"message":"User not foundPlayer not found"}}""" : """{"playerId": 78, "token": "t"}""",
            "GET /players/78" => """{"playerData": {"first": {"value": 0}}}""",
            _ => "{}",
        };
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        // The start goes on after two requests and the exchange rests on hold, so the game does
        // not keep asking a server that answers with an error.
        Assert.Equal((2, SyncLoopState.DisconnectedOnHold), (_server.Asked.Count, Get<ModelSyncService>().State));
        isLost = false;
        Get<ModelSyncService>().ResumeConnectionAfterHold();
        Assert.True(UntilServed(() => _server.Asked.Exists(static asked => asked.Contains("\"first\":{\"value\":9}"))));
        // The new player's record on the server says 0, and must not replace the 9 kept here. A
        // backup has to exist as well by then, since the change of player touches the whole save.
        Assert.Equal(9, Get<IGameDB>().LoadState<First>()!.value);
        Assert.NotEmpty(Directory.GetFiles(Path.Combine(_folder.Data, "DB", "Backups")));
    }

    [Fact]
    public void What_the_old_player_has_not_sent_goes_to_him_before_another_one_plays()
    {
        // The login answers with whatever player the preferences name at that moment, so it gives
        // 0 at first and 5 after the switch, without the test changing the delegate.
        _server.Answer = asked => asked switch
        {
            "POST /players/login" => $$"""{"playerId": {{ZVPreferences.GetValue("playerId", "0")}}, "token": "t"}""",
            "GET /players/5" => Welcome(),
            _ => "{}",
        };
        Start("OnDemand");
        Assert.True(UntilServed(() => Started && Get<ModelSyncService>().State == SyncLoopState.Connected));
        Get<IGameDB>().UpdateState("first", """{"value": 3}""");
        // The switch follows the change to 3 at once, with no flush or sync between them, so the
        // flow itself has to send the 3 to player 0 before it logs in as player 5.
        Get<ModelSyncService>().SwitchUserAndRestartFlow("5");
        Assert.True(UntilServed(() => Get<IGameDB>().LoadState<First>()!.value == 50));
        Assert.Contains(_server.Asked, static asked => asked.StartsWith("POST /players/0?", StringComparison.Ordinal) && asked.Contains("\"first\":{\"value\":3}"));
        Get<ISyncService>().SyncData();
        Assert.True(UntilServed(() => _server.Asked.Exists(static asked => asked.StartsWith("POST /players/5?", StringComparison.Ordinal))));
        // The 4 written by Welcome belongs to the old player and comes after his last upload. It
        // must give way to the 50 from the server and must not be sent in the new player's name.
        Assert.DoesNotContain(_server.Asked, static asked => asked.StartsWith("POST /players/5?", StringComparison.Ordinal) && asked.Contains("first"));

        // The old one plays on until the new one's records are here.
        static string Welcome()
        {
            Get<IGameDB>().UpdateState("first", """{"value": 4}""");
            return """{"playerData": {"first": {"value": 50}}}""";
        }
    }

    [Fact]
    public void A_picture_is_fetched_once_and_nothing_else_is_kept()
    {
        _server.Files["/a.png"] = PngWriter.Encode(1, 1, [1, 2, 3, 255]);
        // Whatever is not in Files gets this text, so b.png arrives as something that is no
        // picture. It is then asked for again each time, while a.png is asked for once and comes
        // from its file after that.
        _server.Answer = static _ => "<p>not found</p>";
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        var images = Get<RemoteImageService>();
        Assert.Equal(_server.Files["/a.png"], Fetch("a.png"));
        Fetch("b.png");
        _server.Asked = [];
        Assert.Equal(_server.Files["/a.png"], Fetch("a.png"));
        Fetch("b.png");
        Assert.Equal("GET /b.png", Assert.Single(_server.Asked));
        File.WriteAllText(RemoteImageService.FileOf(_server.Address + "a.png"), "damaged");
        // The result of this fetch is left open, because the damaged file may still be what it
        // finds. The one after it must have the right bytes again.
        Fetch("a.png");
        Assert.Equal(_server.Files["/a.png"], Fetch("a.png"));

        byte[] Fetch(string name)
        {
            var request = images.GetCachedRequest(_server.Address + name);
            Assert.True(UntilServed(() => request.IsDone));
            _host.Frames(5);
            return request.Bytes;
        }
    }

    [Fact]
    public void The_connection_is_asked_for_again_and_again_and_changes_are_told_once()
    {
        var reaches = true;
        _server.Answer = asked => asked == "GET /ping" && reaches ? "here" : null;
        // PingServer is static and outlives this host, so the finally block empties it again for
        // the tests that follow. It is set before Start so that the first check already goes to
        // the local server.
        NetworkCheck.PingServer = _server.Address + "ping";
        try
        {
            Start("OnDemand");
            Assert.True(UntilServed(() => Started));
            var check = Get<NetworkCheck>();
            Assert.True(UntilServed(check.HasInternetConnection));
            var told = new List<bool>();
            // Listening begins only when the connection is known to be there, so the list holds
            // the two changes made below and not the first discovery. Many pings may pass between
            // them, but each change is told once.
            Get<NetworkConnectionChangedSignal>().AddListener(told.Add);
            reaches = false;
            Assert.True(UntilServed(() => !check.HasInternetConnection()));
            reaches = true;
            Assert.True(UntilServed(check.HasInternetConnection));
            Assert.Equal([false, true], told);
            var (first, last) = (_server.Asked.First(static a => a.Contains("/ping")), _server.Asked[^1]);
            Assert.Matches(@"^GET /ping\?bundleId=[^?&]*&p=\d+$", first);
            // The number after p= differs between pings, so that an answer kept somewhere on the
            // way cannot pass for a live connection.
            Assert.NotEqual(first, last);
        }
        finally
        {
            NetworkCheck.PingServer = "";
        }
    }

    [Fact]
    public void The_player_logs_in_takes_the_servers_data_and_sends_changes_until_they_are_confirmed()
    {
        _server.Answer = asked => asked switch
        {
            "POST /players/login" => """{"playerId": 77, "token": "secret"}""",
            "GET /players/77" => """
                {"lastStateUpdate": "s1", "lastConfigUpdate": "2015-01-01T12:00:00Z", "maxProgress": 7,
                 "gameData": {"general_parameter_config": [{"id": "x", "data": "eyJpZCI6IngiLCJ0eXBlIjoiaW50IiwidmFsdWUiOiI1In0="}], "state": [{"id": "first"}]},
                 "playerData": {"first": {"value": 3}, "second": {}}}
                """,
            _ => null,
        };
        Start("Continuous");
        Assert.True(UntilServed(() => Started));
        var store = Get<IGameDB>();
        // "second" comes as an empty object and is read with its default, 0. The 7 is the
        // maxProgress of the answer, which the upload in the next run has to repeat.
        Assert.Equal((3, 0, 7), (store.LoadState<First>()!.value, store.LoadState<Second>()!.value, Get<ISyncService>().GetMaxProgress()));
        Assert.Equal(5, Get<GeneralParameterConfigModel>().GetInt("x", 0));
        // The clock is set from lastConfigUpdate and goes on running until this line, hence the
        // two seconds of tolerance.
        Assert.Equal(new DateTime(2015, 1, 1, 12, 0, 0, DateTimeKind.Utc), Get<ServerTime>().GetLocalTime().ToUniversalTime(), TimeSpan.FromSeconds(2));
        Assert.Equal("POST /players/login?playerId=0&platform=Android", _server.Asked[0]);

        // The server fails: nothing more is sent in this run, and the change goes out in the next.
        store.UpdateState("second", """{"value": 4}""");
        // The delegate returns null for POST /players/77, which the game takes for a failed
        // server.
        Assert.True(UntilServed(() => Get<ModelSyncService>().State == SyncLoopState.DisconnectedOnHold));
        var sent = _server.Asked.Count;
        _host.Seconds(20);
        Assert.Equal(sent, _server.Asked.Count);
        // Ends the first run but keeps its folder, so the second Start finds the same save with
        // the change still unsent.
        _host.Dispose();

        // The delegate is kept in a variable because the new one falls back on it for the login;
        // calling _server.Answer there would make it call itself without end.
        var login = _server.Answer;
        _server.Answer = asked => asked switch
        {
            "GET /players/77" => "{}",
            "POST /players/77" => "{}",
            _ => login(asked),
        };
        _server.Asked = [];
        Start("Continuous");
        Assert.True(UntilServed(() => _server.Asked.Count >= 4));
        // Entries 0 and 1 are the login and the fetch, so 2 is the first upload. Its s1 and 7 were
        // stored in the first run, as this run's fetch returned an empty object. Entry 3 is empty
        // because the answer to entry 2 has confirmed the change.
        Assert.Equal("""POST /players/77?lastStateUpdate=s1&lastSharedUpdate=&maxProgress=7 secret {"playerData":{"second":{"value":4}}}""", _server.Asked[2]);
        Assert.EndsWith("""{"playerData":{}}""", _server.Asked[3]);
    }

    [Fact]
    public void The_games_makers_send_a_table_from_the_scene_for_it_and_from_no_other()
    {
        _server.Answer = static _ => "{}";
        Start("OnDemand", isAuthoring: true);
        Assert.True(UntilServed(() => Started));
        var parameters = Get<GeneralParameterConfigModel>();
        GameApplication.Instance!.StartRoutine(Get<ModelSyncService>().UploadConfig(parameters.GetConfig("x")));
        SceneHost.Register("ConfigUpload", () => new SceneObject("Uploader").Add<UploadConfig>());
        SceneHost.Load("ConfigUpload");
        Assert.True(UntilServed(() => SceneObject.FindFirst<UploadConfig>() is not null));
        _server.Asked = [];
        var view = SceneObject.FindFirst<UploadConfig>()!;
        view.UploadConfigModel(view.generalParameterConfigModel);
        Assert.True(UntilServed(() => _server.Asked.Count == 2));
        // The "1" is what StoreFolder.Ship writes for x unless told otherwise. Its row "version"
        // is not part of the table that is sent.
        Assert.Contains(_server.Asked, static asked => asked.StartsWith("POST /admin/gamedata/GeneralParameter", StringComparison.Ordinal)
            && asked.EndsWith("""[{"id":"x","type":"float","value":"1","description":""}]""", StringComparison.Ordinal));
    }

    [Fact]
    public void The_clock_counts_every_second()
    {
        Start("Off");
        Assert.True(_host.Until(() => Started, 0.5));
        var clock = Get<ServerTime>();
        _host.Seconds(1);
        var from = clock.GetLocalTime();
        _host.Seconds(300);
        // A clock that moves in whole seconds can be off by one at either end, so 299 to 301 is
        // accepted for 300.
        Assert.InRange((clock.GetLocalTime() - from).TotalSeconds, 299, 301);
    }

    [Fact]
    public void Unsent_progress_stays_and_a_bad_record_takes_no_other_with_it()
    {
        _folder.Look(store => store.UpdateState("first", """{"value": 7}"""));
        // Good and bad records are mixed on purpose: a bare 3 and an unreadable "?" among the
        // parameters, a null table in the shared data, and settings that cannot be decoded
        // standing between "first" and "second". "second" must still arrive as 2, while "first"
        // stays 7 because that change has not been sent yet.
        _server.Answer = asked => asked switch
        {
            "POST /players/login" => """{"playerId": 77, "token": "secret"}""",
            "GET /players/77" => """
                {"lastStateUpdate": "s1", "gameData": {"general_parameter_config": [3, {"id": "x", "data": "?"}]},
                 "sharedData": {"event_state": [{"id": "party", "guests": 3}], "request_state": null, "relationship_state": [{"id": "r"}]},
                 "playerData": {"first": {"value": 1}, "settingsState": {"data": "no Base64"}, "second": {"value": 2}}, "runFullSync": true}
                """,
            _ => "{}",
        };
        Start("OnDemand");
        Assert.True(UntilServed(() => _server.Asked.Count > 2));
        Assert.Equal((7, 2), (Get<IGameDB>().LoadState<First>()!.value, Get<IGameDB>().LoadState<Second>()!.value));
        Assert.Contains("\"first\":{\"value\":7}", _server.Asked[2]);
        // The answer ends at a table without a list.
        Assert.Equal(3, Get<IGameDB>().LoadSharedState<StoredModelTests.EventData>()[0].guests);
        Assert.Empty(Get<IGameDB>().LoadSharedState<RelationshipStateData>());

        // Two at once: the second one waits, since the first one's answer would confirm its rows.
        Get<ISyncService>().SyncData();
        Get<IGameDB>().UpdateState("first", """{"value": 8}""");
        Get<ISyncService>().SyncData();
        Assert.True(UntilServed(() => _server.Asked.Exists(asked => asked.Contains("{\"value\":8}"))));
        // Known at the next start even if this one is killed.
        Assert.Contains("77", File.ReadAllText(Path.Combine(_folder.Data, "preferences.json")));
    }

    /// <summary>The game has gone on without it; records would change under the player's hands.</summary>
    [Fact]
    public void An_answer_that_comes_too_late_changes_nothing()
    {
        using var late = new ManualResetEventSlim();
        _server.Answer = asked =>
        {
            if (asked == "POST /players/login") return """{"playerId": 77, "token": "t"}""";
            // Everything but the login waits here until the test lets it go. The limit of ten
            // seconds keeps the server from blocking forever when the test fails before late.Set.
            late.Wait(10_000);
            return """{"playerData": {"first": {"value": 5}}}""";
        };
        Start("OnDemand");
        Assert.True(UntilServed(() => _server.Asked.Count == 2));
        Assert.True(_host.Until(() => Started, 20));
        late.Set();
        // The answer now travels in real time, not in game time, so each of the 200 frames is
        // followed by a millisecond of sleep. Without it the frames could be over before the
        // answer arrives, and the test would prove nothing.
        for (var i = 0; i < 200; i++)
        {
            _host.Frames(1);
            Thread.Sleep(1);
        }
        Assert.Equal(0, Get<IGameDB>().LoadState<First>()?.value ?? 0);
    }

    [Fact]
    public void Settings_from_the_server_take_effect()
    {
        _server.Answer = static asked => asked switch
        {
            "POST /players/login" => """{"playerId": 77, "token": "t"}""",
            "GET /players/77" => """{"playerData": {"settingsState": {"sound": false, "music": true, "language": null}}}""",
            _ => "{}",
        };
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        var settings = Get<SettingsStateModel>();
        Assert.Equal((true, false), (Get<SoundManager>().IsLayerMuted(SoundLayer.Main), Get<SoundManager>().IsLayerMuted(SoundLayer.Music)));
        settings.ToogleVibration();
        // Changing the vibration stores the settings anew, and the sound that the server switched
        // off must stay off in what is stored.
        Assert.Equal((false, true, false), (settings.SoundOn(), settings.MusicOn(), settings.GetState().sound));

        // What was changed here since stays when the server only says the same again.
        _host.Frames(2);
        // Takes the vibration change off the list of what is unsent. An unsent record is kept
        // against the server's, as "first" is in the test of unsent progress, and then the
        // repeated settings would not be looked at here.
        Get<IGameDB>().SetSyncStatus(SyncStatus.Outdated, SyncStatus.Updated);
        Get<SoundManager>().UnMuteAllLayers();
        Get<ModelSyncService>().RestartFlow(sync: false);
        // The state may still be Connected from before, so the third request is needed as a sign
        // that the restart has really asked.
        Assert.True(UntilServed(() => _server.Asked.Count == 3 && Get<ModelSyncService>().State == SyncLoopState.Connected));
        Assert.True(settings.SoundOn());
    }

    /// <summary>One setting that can't be read must not keep a family from the game.</summary>
    [Fact]
    public void A_setting_that_makes_no_sense_leaves_the_default()
    {
        var settings = Zelvora.Data.DataElement.Parse("""{"syncLoopLength": "soon", "syncEnabled": {}, "forceReset": 3, "fast": "2.5"}""");
        // The type of the default decides how a value is read. "soon" is no number and gives 5, an
        // object is no truth value and gives true, 3 counts as true, the text "2.5" is read as
        // 2.5, and a missing name gives 7.
        Assert.Equal((5f, true, true, 2.5f, 7),
            (settings.Get("syncLoopLength", 5f), settings.Get("syncEnabled", true), settings.Get("forceReset", false), settings.Get("fast", 1f), settings.Get("none", 7)));
    }

    [Fact]
    public void Who_waits_in_vain_for_another_state_does_not_end_the_exchange()
    {
        _server.Answer = static asked => asked == "POST /players/login" ? """{"playerId": 77, "token": "t"}""" : "{}";
        Start("Continuous");
        Assert.True(UntilServed(() => Started));
        var service = Get<ModelSyncService>();
        // The login is over by now, so this state does not come back and the wait can only end by
        // its time limit. The change to "second" must be sent nevertheless.
        GameApplication.Instance!.StartRoutine(() => service.WaitForState(SyncLoopState.LoggingIn));
        Assert.True(UntilServed(service.IsTimeOut));
        Get<IGameDB>().UpdateState("second", """{"value": 4}""");
        Assert.True(UntilServed(() => _server.Asked.Exists(static asked => asked.Contains("{\"value\":4}"))));
    }

    /// <summary>
    /// In turn: broken JSON, an id whose slashes and dots would change the path it is put into, no
    /// id, a list in place of an object, and the same name twice.
    /// </summary>
    [Theory]
    [InlineData("""{"error":{ not JSON""")]
    [InlineData("""{"playerId": "7/../../admin", "token": "x"}""")]
    [InlineData("""{"token": "x"}""")]
    [InlineData("""[{"playerId": 5, "token": "x"}]""")]
    [InlineData("""{"playerId": 5, "playerId": 6, "token": "x"}""")]
    public void A_login_that_makes_no_sense_ends_the_exchange_but_neither_the_start_nor_who_plays(string answer)
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(_folder.Data).FullName, "preferences.json"), """{"playerId": "77"}""");
        _server.Answer = _ => answer;
        Start("Continuous");
        Assert.True(UntilServed(() => Started));
        Assert.Equal(SyncLoopState.DisconnectedOnHold, Get<ModelSyncService>().State);
        // Only logins may have been sent, and with the stored 77: an answer that is refused leads
        // to no fetch and leaves the player's own number in place.
        Assert.All(_server.Asked, static asked => Assert.StartsWith("POST /players/login?playerId=77&", asked));
        Assert.Equal("77", Get<PlayerInfoService>().PlayerId);
    }

    [Fact]
    public void A_server_that_does_not_answer_holds_the_start_for_a_few_seconds_only()
    {
        Start("Continuous", address: "http://127.0.0.1:1/");
        // Still waiting after one second, started within six more: the start gives the server
        // time, but not without limit.
        Assert.False(_host.Until(() => Started, 1));
        Assert.True(_host.Until(() => Started, 6));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_handshake_holds_the_start_until_the_player_decides_unless_nothing_can_be_asked(bool canAsk)
    {
        _server.Answer = _ => """{"error":{"code":17,"title":"New version","message":"there"}}""";
        Start("OnDemand", withHandshake: true);
        // The dialog can be built only if this recipe exists. Without it nobody can be asked, and
        // the start must go on after a single version request.
        if (canAsk) Recipes.Register("GamePopups/GenericDialog", () =>
        {
            var dialog = new SceneObject("Dialog");
            dialog.Add<AppModalView>();
            dialog.Add<PlainDialog>();
            return dialog;
        });
        if (canAsk)
        {
            Assert.True(UntilServed(() => SceneObject.FindFirst<PlainDialog>() is not null));
            _host.Seconds(30);
            Assert.False(Started);
            var shown = SceneObject.FindFirst<PlainDialog>()!.Data!;
            Assert.Equal(("New version", "You must update your game - update initiated (url=there)."), (shown.title, shown.message));
            // The server is content before the button is pressed, because the press asks for the
            // version a second time; the old answer would bring the dialog back.
            _server.Answer = _ => "{}";
            shown.buttons[0].Dispatch();
        }
        Assert.True(UntilServed(() => Started));
        Assert.Equal(canAsk ? 2 : 1, _server.Asked.Count(static asked => asked.StartsWith("GET /version", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Keeps what the game hands to the dialog, so that the test can read its texts and press its
    /// buttons without any view.
    /// </summary>
    private sealed class PlainDialog : Component, IModalDataReceiver<GeneralDialogData>
    {
        public GeneralDialogData? Data { get; private set; }

        public void SetData(GeneralDialogData data) => Data = data;
    }
}
