/*
 * Tests RecordChanges, which runs changes to several models as one: if a change fails, the objects
 * in the game and the records in the store both return to what they were. Counter and Parties are
 * small models over one shared store, bound as singletons so that they work with the same
 * RecordChanges. The constructor stores Ada and Bo as the state each test starts from. Saves are
 * gathered and written with the next frame, so tests run a frame before they look at what was
 * written. Further tests cover a server's sync and the cost of storing.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class RecordChangeTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly StoreFolder _folder = new();
    private readonly GameDB _store;
    private readonly InjectionBinder _binder = new();
    private readonly RecordChanges _changes;
    private readonly Parties _parties;
    private readonly Counter _counter;

    public RecordChangeTests()
    {
        _store = _folder.Open();
        _binder.Bind<IGameDB>().ToValue(_store);
        _binder.Bind<RecordChanges>().ToSingleton();
        _binder.Bind<SyncStatesSignal>().ToSingleton();
        _binder.Bind<Parties>().ToSingleton();
        _binder.Bind<Counter>().ToSingleton();
        _changes = _binder.GetInstance<RecordChanges>();
        _parties = _binder.GetInstance<Parties>();
        _counter = _binder.GetInstance<Counter>();
        // Saved within a change, so that a later failure has a stored state to go back to.
        _changes.Change(() =>
        {
            _parties.All.AddRange([new Party { id = "Ada", dress = ["veil", "shoes"], cake = { layers = [1, 2] } }, new Party { id = "Bo", worn = { ["hat"] = new Cake() } }]);
            _parties.Save();
        });
    }

    public void Dispose()
    {
        _store.Terminate();
        _folder.Dispose();
        _host.Dispose();
    }

    [Theory]
    [InlineData("fails")]
    [InlineData("fails inside, which is caught")]
    [InlineData("can't be stored")]
    public void A_failed_change_leaves_game_and_store_alike(string how)
    {
        var (ada, bo) = (_parties.All[0], _parties.All[1]);
        // Kept so that the end can prove the same objects were refilled, not replaced: others in
        // the game may hold on to them.
        var (dress, cake, hat) = (ada.dress, ada.cake, bo.worn["hat"]);
        _counter.Set(7);
        var undone = 0;
        _changes.Undone += () => undone++;

        void Spoil()
        {
            _counter.Set(8);
            ada.dress.Clear();
            ada.dress.Add("boots");
            ada.cake.layers[1] = 5;
            // In this case the change itself runs through, and the failure comes only when the
            // record is written and the getter of Unwritable throws.
            ada.price = how == "can't be stored" ? new Unwritable() : null;
            bo.worn["shoes"] = new Cake();
            _parties.All.RemoveAt(1);
            _parties.All.Insert(0, new Party { id = "Cy" });
            _parties.Save(ada);
            if (how != "can't be stored") throw new InvalidOperationException("meant to fail");
        }
        var error = Record.Exception(() => _changes.Change(() =>
        {
            // Catching the inner failure doesn't rescue the outer change: it is undone as well and
            // still throws, as the check on the error below shows.
            if (how == "fails inside, which is caught") Assert.Throws<InvalidOperationException>(() => _changes.Change(Spoil));
            else Spoil();
        }));
        Assert.Equal(how != "can't be stored", error is InvalidOperationException);
        _host.Frames(1);

        // Once, even when one change was nested in the other.
        Assert.Equal(1, undone);
        Assert.Equal(7, _counter.GetState().value);
        // Party has no Equals of its own, so this compares the objects themselves: Cy is gone and
        // Bo is back in second place.
        Assert.Equal([ada, bo], _parties.All);
        Assert.Same(dress, ada.dress);
        Assert.Same(cake, ada.cake);
        Assert.Same(hat, Assert.Single(bo.worn).Value);
        Assert.Equal("veil shoes 1 2", string.Join(' ', [.. dress, .. cake.layers]));
        // Game and store are compared as JSON, so a difference in any written member would show.
        Assert.Equal(JsonMapper.ToJson(_parties.GetState()), JsonMapper.ToJson(_store.LoadState<PartyList>()));
    }

    [Fact]
    public void Two_of_the_same_name_stay_two_when_a_change_fails()
    {
        var other = new Party { id = "Ada", guests = 2 };
        _changes.Change(() =>
        {
            _parties.All.Add(other);
            _parties.Save();
        });
        var before = _parties.All.ToList();
        Assert.Throws<InvalidOperationException>(() => _changes.Change(() =>
        {
            other.guests = 9;
            throw new InvalidOperationException("meant to fail");
        }));
        Assert.Equal(before, _parties.All);
        // The order is Ada, Bo, Ada. The id alone can't tell the two Adas apart, yet the 9 must go
        // back to 2 on the second and leave the first at 0.
        Assert.Equal([0, 0, 2], _parties.All.Select(static party => party.guests));
    }

    [Fact]
    public void A_record_that_fails_as_it_is_filled_keeps_no_other_from_its_stored_content()
    {
        // Makes Parties throw while the undoing fills it again. Counter must return to 0 all the
        // same, and the caller must get the change's own error, not "the record".
        _parties.FailsToLoad = true;
        var error = Assert.Throws<InvalidOperationException>(() => _changes.Change(() =>
        {
            _counter.Set(8);
            throw new InvalidOperationException("the change");
        }));
        Assert.Equal(("the change", 0), (error.Message, _counter.GetState().value));
    }

    [Fact]
    public void A_sync_keeps_objects_and_what_was_not_sent_yet()
    {
        var (ada, bo) = (_parties.All[0], _parties.All[1]);
        // Another order, a new party, and "guest", which Party doesn't have and which must do no
        // harm.
        const string Servers = """{"all": [{"id": "Bo"}, {"id": "Cy"}, {"id": "Ada", "dress": ["boots"], "guest": 4}]}""";
        var signal = _binder.GetInstance<SyncStatesSignal>();
        // Refused, because the parties saved in the constructor haven't been sent yet.
        Assert.False(_store.SyncState("parties", Servers));

        // Taking the outdated data and then moving it from InProgress to Updated plays a finished
        // upload, after which the server's state may come in.
        _store.GetOutdatedData();
        _store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        Assert.True(_store.SyncState("parties", Servers));
        signal.Dispatch(["parties"]);
        // Bo and Ada are the objects from before, now at places 0 and 2 around the new Cy.
        Assert.Equal([bo, ada], [_parties.All[0], _parties.All[2]]);
        Assert.Equal("boots", Assert.Single(ada.dress));

        // What can't be read doesn't end the party, and the server hears of it.
        _store.SyncState("parties", """{"all": 3}""");
        signal.Dispatch(["parties"]);
        Assert.Equal(3, _parties.All.Count);
        // The game's own parties count as unsent again, so the next upload puts the server's
        // record right.
        Assert.Contains("boots", _store.GetOutdatedData().playerData["parties"]);
    }

    [Fact]
    public void A_frame_is_stored_in_one_step_and_only_what_changed_is_written()
    {
        // Writes what the constructor left pending, so that the count starts from a settled state.
        _host.Frames(1);
        var written = Party.Written;
        _parties.All[1].guests = 3;
        _parties.Save(_parties.All[1]);
        _counter.Set(1);
        _parties.Save(_parties.All[1]);
        // Two saves of Bo and one of the counter have written nothing yet; all of it waits for the
        // frame.
        Assert.Equal(written, Party.Written);
        _host.Frames(1);
        // Only Bo was written, and once despite two saves. This has to be checked before the next
        // line, whose own read of guests counts too.
        Assert.Equal(written + 1, Party.Written);
        Assert.Equal((3, 1), (_store.LoadState<PartyList>()!.all[1].guests, _store.LoadState<Third>()!.value));

        _host.Frames(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // With nothing changed, storing must not allocate at all, since it would burden each
        // frame.
        for (var i = 0; i < 100; i++) _changes.Store();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private sealed class Counter : StateModel<Third>
    {
        public void Set(int value)
        {
            _data.value = value;
            Save();
        }
    }

    private sealed class Parties : StateListModel<PartyList, Party>
    {
        public bool FailsToLoad { get; set; }

        public List<Party> All => _data.all;

        protected override void OnLoaded()
        {
            // Thrown before the base method runs, so the record fails in the middle of being
            // filled.
            if (FailsToLoad) throw new InvalidOperationException("the record");
            base.OnLoaded();
        }

        /// <summary>
        /// The name is the list's key in the JSON, paired with the live list whose parties are
        /// handled one by one.
        /// </summary>
        protected override (string Name, List<Party> Items) List => (nameof(PartyList.all), _data.all);

        /// <summary>
        /// Opens the base's Save for a single party to the tests; Save without an argument is for
        /// the whole list.
        /// </summary>
        public new void Save(Party party) => base.Save(party);
    }

    public sealed class PartyList : IStateData
    {
        public List<Party> all = [];

        public string GetStateName() => "parties";
    }

    public sealed class Party : IConfigData
    {
        private int _guests;

        public string id = "";
        public List<string> dress = [];
        public Cake cake = new();
        public Dictionary<string, Cake> worn = [];
        public Unwritable? price;

        /// <summary>
        /// Counts reads of guests on all parties together, including a test's own reads, so only
        /// differences between two moments mean anything.
        /// </summary>
        public static int Written { get; private set; }

        /// <summary>
        /// A property rather than a field because writing a party to JSON reads it, which makes
        /// each write countable.
        /// </summary>
        public int guests
        {
            get
            {
                Written++;
                return _guests;
            }
            set => _guests = value;
        }

        public string GetTableName() => "";

        public string GetId() => id;
    }

    public sealed class Cake
    {
        /// <summary>
        /// An array inside an object inside a party: undoing has to reach this deep, as when
        /// layers[1] goes from 5 back to 2.
        /// </summary>
        public int[] layers = [];
    }

    public sealed class Unwritable
    {
        /// <summary>
        /// Throws as soon as JSON is written from it. A party whose price is null never gets here
        /// and can be stored.
        /// </summary>
        public int Value { get => throw new NotSupportedException("meant to fail"); set { } }
    }
}
