/*
 * Builds the view components on scene objects as a game would and checks what they show and
 * trigger. The constructor ships the configuration, sets up the server and starts the game, so
 * each test begins with a network and one running event. Views are handed their parts in the
 * callback of Add, then driven by input, clicks or signals, while the host runs until a service
 * has answered. The last test creates the developers' test suites and runs some of their cases.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;
using RequestType = Zelvora.Economy.RequestType;

namespace Zelvora.Tests;

/// <summary>The pieces that a game places in its screens for events and messages, while one event runs and another is over.</summary>
public sealed class SocialViewTests : ServedTests
{
    /// <summary>
    /// SERVER is replaced by the local address before shipping. Only the banner exists there; the
    /// prize points to a path without a file.
    /// </summary>
    private const string Events = """
        [
          {"id": "old", "startTime": "2026-01-01T00:00:00Z", "endTime": "2026-02-01T00:00:00Z"},
          {"id": "now", "startTime": "2026-02-01T00:00:00Z", "endTime": "2099-01-01T00:00:00Z",
           "assets": [{"id": "banner", "assetType": 0, "value": "SERVERbanner"}, {"id": "prize", "assetType": 0, "value": "SERVERnone"}]}
        ]
        """;

    public SocialViewTests()
    {
        // Shipped before Start, so that the game finds these events and parameters when it starts.
        _folder.Ship(2, events: Events.Replace("SERVER", _server.Address, StringComparison.Ordinal),
            parameters: $$"""
                , {"id": "NetworkCheckUrl", "type": "string", "value": "{{_server.Address}}check"}
                , {"id": "ShareSubject", "type": "string", "value": "Look!"}, {"id": "GooglePlayAppStoreUrl", "type": "string", "value": "store"}
                """);
        _server.Files["/banner"] = PngWriter.Encode(1, 1, [1, 2, 3, 255]);
        _server.Answer = static asked => asked == "GET /check" ? "yes" : SampleAnswers.Answer(asked);
        Start("OnDemand");
        // The first scene takes the objects of the start away.
        Assert.True(UntilServed(static () => SceneObject.Find("Opening") is not null && Get<NetworkCheck>().HasInternetConnection()));
    }

    [Fact]
    public void A_fitting_name_registers_the_player()
    {
        var input = new SceneObject("Name").Add<TextInput>();
        var view = new SceneObject("Entry").Add<EventPlayerNameView>(view => view.nameTextInput = input);
        _host.Frames(2);
        foreach (var name in (string[])["", " ", new string('a', 100), "Ana"])
        {
            // Checked before each entry, so it proves that the empty, the blank and the 100-letter
            // name were all turned down.
            Assert.Null(Get<SocialStateModel>().GetPlayerName());
            input.Value = name;
            view.OnClick();
        }
        Assert.True(UntilServed(static () => Get<EventSystemService>().HaveCurrentEvents()));
        // Once a name is there, the current event can be shown without asking for one first.
        Assert.Equal(EventDispatch.showCurrent, Get<EventSystemService>().CheckEventState());
    }

    [Fact]
    public void Pictures_show_when_they_come()
    {
        var (banner, prize) = (new SceneObject("Banner").Add<TextureImage>(), new SceneObject("Prize").Add<TextureImage>());
        new SceneObject("Event").Add<EventAvailableView>(view => (view.bannerImage, view.prizeImage) = (banner, prize));
        Assert.True(UntilServed(() => banner.Source is not null));
        // A picture that can't be loaded leaves its image empty and doesn't hold up the other.
        Assert.Null(prize.Source);
    }

    [Fact]
    public void Messages_are_counted_and_a_request_is_sent_once()
    {
        var store = Get<IGameDB>();
        // An event that is over counts as a message; together with the request "r" that makes the
        // 2 on the badge.
        store.SyncSharedState(new EventStateData { id = "old" });
        store.SyncSharedState(new RequestStateData { id = "r", sender = "7", receiver = Get<PlayerInfoService>().PlayerId });
        // Sent before the badge exists, so the view has to count by itself when it is created.
        Get<SyncSharedStateSignal>().Dispatch(["event_state", "request_state"]);
        var (text, shown, hidden) = (new SceneObject("Count").Add<Text>(), new SceneObject("New"), new SceneObject("None"));
        new SceneObject("Badge").Add<MessagesView>(view =>
            (view.counter, view.counterType, view.newMessages, view.noNewMessages) = (text, MessagesViewCounterType.All, [shown], [hidden]));
        Assert.Equal(("2", true, false), (text.Content, shown.ActiveSelf, hidden.ActiveSelf));

        var button = new SceneObject("Send").Add<Button>();
        var sender = new SceneObject("Sender").Add<SendRequestView>(view =>
            (view.button, view.friendIds, view.requestType) = (button, ["8"], RequestType.gift));
        // Nobody is signed in to the platform's games.
        Assert.False(sender.Object.ActiveSelf);
        sender.socialService = new SocialService();
        sender.socialService.Authenticate();
        // The view looks again at whether it can be used when this signal comes; signing in before
        // it is what makes it appear.
        Get<NetworkConnectionChangedSignal>().Dispatch(true);
        Assert.True(sender.Object.ActiveSelf);
        // The player is no receiver for their own request, so the view hides.
        sender.friendIds = [Get<PlayerInfoService>().PlayerId];
        Assert.False(sender.Object.ActiveSelf);
        sender.friendIds = ["8"];
        Assert.Equal((true, true), (sender.Object.ActiveSelf, button.Interactable));
        button.Click();
        button.Click();
        // One request is "r" from the server, the other the one just sent. The first click
        // disables the button, so the second sends nothing.
        Assert.Equal((2, false), (Get<RequestStateModel>().GetAllSharedState().Count(), button.Interactable));
    }

    [Fact]
    public void The_game_is_shared_only_while_there_is_a_network()
    {
        var shared = new Shared();
        var button = new SceneObject("Share").Add<Button>();
        // Replaces the platform's sharing by one that only notes the texts.
        button.Object.Add<ShareButtonView>().shareService = shared;
        button.Click();
        // Only the subject and the store address are configured, so body and headline stay empty.
        Assert.Equal(["Look!, , store, "], shared.Told);
        _server.Answer = static _ => null;
        // The loss is noticed only by a later check, so the host runs until then; a click before
        // it would still share.
        Assert.True(UntilServed(static () => !Get<NetworkCheck>().HasInternetConnection()));
        button.Click();
        Assert.Single(shared.Told);
    }

    private sealed class Shared : IShareService
    {
        public List<string> Told { get; } = [];

        public void Init() { }

        public void ShareWithImage(string shareSubject, string shareBodyText, string appStoreUrl, string shareHeadLine) =>
            Told.Add($"{shareSubject}, {shareBodyText}, {appStoreUrl}, {shareHeadLine}");
    }

    [Fact]
    public void The_developers_tests_reach_their_services()
    {
        var suites = new List<TestSuite> { Make<TeamsTestSuite>(), Make<RequestsTestSuite>(), Make<EventsTestSuite>() };
        // The suite for events made before a name is set has 4 cases, the one made after it has 5.
        // The cases run below use the later one.
        Get<SocialStateModel>().SetPlayerName("Ana");
        suites.Add(Make<EventsTestSuite>());
        Assert.Equal([2, 2, 4, 5], suites.ConvertAll(static suite => suite.tests.Count));
        Assert.Equal("Country name:Bosnia and H... TRUNCATED", Run(suites[0], "Get Country").Details);
        Assert.StartsWith("[EventSharedData: Id=now", Run(suites[3], "Register to Event").Details, StringComparison.Ordinal);
        Assert.Contains("playerName=Bo", Run(suites[3], "Get top leaderboard").Details, StringComparison.Ordinal);
    }

    /// <summary>As the panel does it.</summary>
    private static TestSuite Make<T>() where T : TestSuite => (TestSuite)ContextRoot.Current!.GameRoot!.Context!.InjectionBinder.Create(typeof(T));

    /// <summary>
    /// A case answers through its callback, possibly after a request, so the host has to run until
    /// the result is there. The description must match exactly, or Find returns null and the call
    /// fails.
    /// </summary>
    private TestCaseResult Run(TestSuite suite, string test)
    {
        TestCaseResult? result = null;
        suite.tests.Find(known => known.Description == test)!.Test(answer => result = answer);
        Assert.True(UntilServed(() => result is not null));
        return result!;
    }
}
