using System.Collections.Concurrent;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class StoredModelTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly StoreFolder _folder = new();
    private readonly GameDB _store;
    private readonly InjectionBinder _binder = new();

    public StoredModelTests()
    {
        _store = _folder.Open();
        _binder.Bind<IGameDB>().ToValue(_store);
        _binder.Bind<RecordChanges>().ToSingleton();
        _binder.Bind<SyncStatesSignal>().ToSingleton();
        _binder.Bind<SyncConfigsSignal>().ToSingleton();
        _binder.Bind<SyncSharedStateSignal>().ToSingleton();
        _binder.Bind<Counter>().ToSingleton();
        _binder.Bind<Events>().ToSingleton();
        _binder.Bind<GeneralParameterConfigModel>().ToSingleton();
    }

    public void Dispose()
    {
        _store.Terminate();
        _folder.Dispose();
        _host.Dispose();
    }

    [Fact]
    public void A_state_without_a_shipped_row_is_saved_and_hands_out_copies()
    {
        var counter = _binder.GetInstance<Counter>();
        counter.Count(5);
        counter.GetState().value = 99;
        Assert.Equal(5, counter.GetState().value);
        Assert.Equal(5, _store.LoadState<Third>()!.value);

        Assert.Contains("third", Sent());
        _store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        _store.SyncState("third", """{"value": 6}""");
        var signal = _binder.GetInstance<SyncStatesSignal>();
        signal.Dispatch(["first", "second"]);
        Assert.Equal((5, 0), (counter.GetState().value, counter.Syncs));
        signal.Dispatch(["first", "third"]);
        Assert.Equal((6, 1), (counter.GetState().value, counter.Syncs));
    }

    [Fact]
    public void An_unreadable_record_is_kept_when_a_new_one_takes_its_place()
    {
        _store.AddMissingState("third");
        _store.SaveState("third", """{"value": "many"}""", SyncStatus.Updated);
        _binder.GetInstance<Counter>().Count(1);
        Assert.Equal(1, _store.LoadState<Third>()!.value);
        using var connection = new StoreFile(_folder.Live).ConnectDB();
        _store.Flush();
        Assert.Equal("""{"value": "many"}""", connection.Read<string>("SELECT state_data FROM state WHERE state_id = $1", "third.unreadable"));
    }

    /// <summary>No model may be there yet that would notice.</summary>
    [Fact]
    public void A_record_that_cannot_be_right_takes_no_place_and_the_server_gets_the_players_own()
    {
        Assert.True(_store.SyncState("first", """{"value":7}"""));
        Assert.False(_store.SyncState("first", """{"value": -5}"""));
        Assert.Equal(7, _store.LoadState<First>()!.value);
        Assert.Equal("""first: {"value":7}""", Sent());
    }

    [Fact]
    public void States_saved_together_are_saved_whole_or_not_at_all()
    {
        Assert.Throws<InvalidOperationException>(() => _store.SaveTogether(() =>
        {
            _store.UpdateState("first", """{"value": 1}""");
            throw new InvalidOperationException("meant to fail");
        }));
        Assert.Equal(0, _store.LoadState<First>()!.value);
        Assert.False(_store.UpdateState("nobody's", "{}"));
    }

    [Fact]
    public void Changes_go_to_the_server_once_and_again_when_nobody_confirms_them()
    {
        _store.UpdateState("first", """{"value": 1}""");
        var events = _binder.GetInstance<Events>();
        Assert.True(events.Save(new EventData { id = "party", guests = 3 }));
        Assert.False(_store.SaveSharedState("event_state", "party", """{"id": "party", "guests": 2}"""));

        Assert.Equal("first: {\"value\": 1}, event_state: {\"id\":\"party\",\"guests\":3}", Sent());
        Assert.True(_store.SaveSharedState("event_state", "party", """{"id": "party", "guests": 4}"""));
        Assert.Equal("", Sent());
        _store.UpdateState("second", """{"value": 2}""");
        _store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
        Assert.Equal("first: {\"value\": 1}, second: {\"value\": 2}, event_state: {\"id\": \"party\", \"guests\": 4}", Sent());
        _store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        Assert.Equal("", Sent());
    }

    [Fact]
    public void Shared_items_are_changed_one_by_one_and_undone_with_everything_else()
    {
        var events = _binder.GetInstance<Events>();
        var party = new EventData { id = "party", guests = 3 };
        Assert.True(events.Save(party) && events.Save(new EventData { id = "picnic" }));
        _store.SyncSharedState(new EventData { id = "picnic", guests = 9 });
        party.guests = 4;
        Assert.Equal(3, events.GetSharedStateItem("party")!.guests);
        events.Save(party);
        party.guests = 5;
        Assert.Equal("party 4, picnic 0", Held());
        _binder.GetInstance<SyncSharedStateSignal>().Dispatch(["event_state"]);
        Assert.Equal("party 4, picnic 9", Held());

        var counter = _binder.GetInstance<Counter>();
        Assert.Throws<InvalidOperationException>(() => _binder.GetInstance<RecordChanges>().Change(() =>
        {
            counter.Count(1);
            events.DeleteSharedState(party);
            events.Save(new EventData { id = "picnic", guests = 10 });
            throw new InvalidOperationException("meant to fail");
        }));
        Assert.Equal(("party 4, picnic 9", 0), (Held(), counter.GetState().value));
        Assert.True(events.DeleteSharedState(party));
        Assert.Equal(("picnic 9", "picnic"), (Held(), string.Join(' ', _store.LoadSharedState<EventData>().Select(item => item.id))));

        string Held() => string.Join(", ", events.GetAllSharedState().Select(item => $"{item.id} {item.guests}"));
    }

    [Fact]
    public void Shared_items_may_be_changed_while_one_goes_through_them()
    {
        var events = _binder.GetInstance<Events>();
        events.Save([new EventData { id = "party", guests = 3 }, new EventData { id = "picnic" }]);
        foreach (var item in events.GetAllSharedState())
        {
            if (item.guests++ == 0) events.DeleteSharedState(item);
            else events.Save(item);
        }
        Assert.Equal(4, events.GetAllSharedState().Single().guests);
    }

    [Fact]
    public void The_log_of_all_queries_keeps_the_token_to_itself()
    {
        var log = new Lines();
        Log.Handler = log;
        _store.DebugQueries = true;
        _store.SaveSyncInfo("token", "secret");
        _store.SaveSyncInfo("createdDate", "today");
        Assert.Equal(("secret", "today"), (_store.LoadSyncInfo("token"), _store.LoadSyncInfo("createdDate")));
        _store.Flush();
        _store.Terminate();
        Assert.Contains("\"createdDate\"=\"today\"", log.Text);
        Assert.Contains("affected 1 rows", log.Text);
        Assert.DoesNotContain("secret", log.Text);
    }

    [Fact]
    public void Tables_that_the_game_does_not_know_are_not_written()
    {
        Assert.False(_store.SaveConfig("state", "first", "{}"));
        Assert.False(_store.SaveConfig("x\"; DROP TABLE state; --_config", "a", "{}"));
        Assert.False(_store.SaveSharedState("sync_info", "token", "{}"));
        Assert.True(_store.SaveConfig("general_parameter_config", "new", """{"id": "new", "type": "float", "value": "0.5"}"""));
        _store.SaveConfig("general_parameter_config", "bad", "no JSON");
        var parameters = _binder.GetInstance<GeneralParameterConfigModel>();
        Assert.Equal((0.5f, 7, 7), (parameters.GetFloat("new", 0), parameters.GetInt("new", 7), parameters.GetInt("none", 7)));
        Assert.Throws<InvalidOperationException>(() => parameters.GetConfig("bad"));
    }

    private string Sent()
    {
        var updates = _store.GetOutdatedData();
        return string.Join(", ", updates.playerData.OrderBy(state => state.Key).Select(state => $"{state.Key}: {state.Value}")
            .Concat(updates.listStateData.Select(table => $"{table.Key}: {string.Join(" ", table.Value)}")));
    }

    private sealed class Counter : StateModel<Third>
    {
        public int Syncs { get; private set; }

        public void Count(int value)
        {
            _data.value = value;
            Save();
        }

        protected override void PerformAfterSync() => Syncs++;
    }

    public sealed class EventData : ISharedData
    {
        public string id = "";
        public int guests;

        public string GetTableName() => "event_state";

        public string GetId() => id;
    }

    private sealed class Lines : ILogHandler
    {
        private readonly ConcurrentQueue<string> _lines = [];

        public string Text => string.Join('\n', _lines);

        public void Write(LogLevel level, string message, object? context) => _lines.Enqueue(message);

        public void LogException(Exception exception, object? context) => _lines.Enqueue(exception.Message);
    }

    private sealed class Events : SharedStateModel<EventData>;
}
