/*
 * Places the framework's ready-made views on one page and wires them to plain buttons. Fill calls
 * one method for each group; the views do the work, while click handlers, signals and the sign-in
 * event turn what happened into text through Answer. Views that need other objects, such as a text
 * field or pictures, get them in the function passed to Add. Positions are middles, with buttons
 * on the left and pictures and messages on the right.
 */
using Engine;
using Lumora.Kit;
using Zelvora.Economy;
using Zelvora.Platform;

namespace Viewer;

/// <summary>What the framework has ready for a game's own screens: each thing works by itself once it is placed.</summary>
internal sealed class ViewCorner : EconomyCorner
{
    /// <summary>
    /// The same id as Bo has in LocalServer, so that the gift has someone to go to.
    /// </summary>
    private const string Friend = "7";

    public override string Title => "Views";

    protected override string State => "";

    protected override void Fill()
    {
        Plain("Buy a golden veil at once", -290, 190).Add<BuyItemButtonView>(static view => view.itemID = "veil_gold");
        Plain("Open the test shop", -290, 120).Add<ExampleShopButtonView>();
        Plain("Play with others", -290, 50).Add<MultiplayerButtonView>();
        MakeWaysToOthers();
        MakeNameEntry();
        // This button and the one at -165 are 230 wide with a gap of 20, so together they are as
        // wide as one full button of 480.
        var daily = Plain("Daily gift", -415, -160, 230);
        daily.Add<RewardButtonView>();
        // The view is joined by a handler of the corner's own, which collects "gifts" and reads
        // the outcome from the number of rewards: an empty result means it is too early.
        daily.Get<Button>()!.Clicked += () => Answer(Get<RewardService>().CollectReward("gifts").Count > 0 ? "collected" : "refused: it is too early");
        MakeRequest();
        MakeEvent();
        MakeBadge();
    }

    /// <summary>Nobody listens to these in the framework; a game brings the players together.</summary>
    private void MakeWaysToOthers()
    {
        // One view serves three buttons, each tied to another of its handlers. The listeners below
        // answer the signals, so a text appears only once a signal has really been dispatched.
        var ways = Page.Add<AndroidMultiplayerView>();
        Plain("Any player", -450, -20, 150).Get<Button>()!.Clicked += ways.OnQuickMatchClick;
        Plain("A friend", -290, -20, 150).Get<Button>()!.Clicked += ways.OnInviteClick;
        Plain("Wait", -130, -20, 150).Get<Button>()!.Clicked += ways.OnWaitingForInviteClick;
        // A signal of its own for a match in general; none of the three buttons above is named
        // after it, but the button "Play with others" made in Fill is about the same thing.
        Get<RequestMultiplayerMatchSignal>().AddListener(() => Answer("asked for a match with others"));
        Get<RequestMultiplayerQuickMatchSignal>().AddListener(() => Answer("asked for a match with any player"));
        Get<RequestMultiplayerInviteSignal>().AddListener(() => Answer("asked for a match with a friend"));
        Get<RequestMultiplayerWaitingRoomSignal>().AddListener(() => Answer("asked to wait for an invitation"));
    }

    /// <summary>The gift shows itself when the player is signed in and online.</summary>
    private void MakeRequest()
    {
        // Stands at the very place of the gift button below, so it has to go away for that one to
        // be used.
        var signIn = Plain("Sign in", -165, -160, 230);
        signIn.Get<Button>()!.Clicked += Get<ISocialService>().Authenticate;
        // The event tells the outcome of signing in: on success the button hides, and after a
        // refusal it stays for another try.
        Get<ISocialService>().onAuthenticateEvent += isSignedIn =>
        {
            Answer(isSignedIn ? "signed in: a friend can get a gift" : "refused: nobody is signed in");
            signIn.SetActive(!isSignedIn);
        };
        Plain("Gift for a friend", -165, -160, 230).Add<SendRequestView>(static view =>
        {
            (view.button, view.friendIds, view.requestType) = (view.Get<Button>()!, [Friend], RequestType.gift);
            (view.availableSprite, view.sentSprite) = (Resources.TryLoad<Sprite>("button-secondary"), Resources.TryLoad<Sprite>("card-mint"));
        });
    }

    private void MakeNameEntry()
    {
        var field = Ui.Card(Page, "card-white", -370, -90, 320, 62).Object;
        // The typed text and the hint lie on the same spot of the field; the hint is half
        // transparent to tell it from a real name.
        var (typed, hint) = (Ui.Label(field, "", 0, 0, 290, 40, 26), Ui.Label(field, "your name", 0, 0, 290, 40, 26));
        hint.Color = hint.Color.WithAlpha(0.5f);
        var input = field.Add<TextInput>(i => (i.Label, i.Placeholder) = (typed, hint.Object));
        // The view is handed the input itself, so the click below needs no text passed along.
        var entry = Page.Add<EventPlayerNameView>(view => view.nameTextInput = input);
        Plain("Take part", -125, -90, 150).Get<Button>()!.Clicked += entry.OnClick;
    }

    /// <summary>The pictures come from a server.</summary>
    private void MakeEvent()
    {
        // Both pictures are made inside the function, the banner first, so the view has them as
        // soon as it is set up.
        Page.Add<EventAvailableView>(view => (view.bannerImage, view.prizeImage) = (Picture(190, 80, 260, 150), Picture(430, 80, 150, 150)));
        Page.Add<EventCurentView>(view => view.bannerImage = Picture(190, -70, 130, 75));
        Ui.Label(Page, "the running event and its prize", 290, -12, 480, 36, 22);
        Ui.Label(Page, "yours, if you take part", 400, -70, 260, 36, 22);
        var events = Page.Add<EventExtendedView>();
        Plain("What shows now?", 290, -150).Get<Button>()!.Clicked += () =>
        {
            // The events are checked before the state is read, so that the answer tells the state
            // after the check.
            events.CheckEvents();
            Answer($"events: {events.eventSystemService.CheckEventState()}");
        };
    }

    private void MakeBadge()
    {
        // The card with the number and the label for no messages share one place; the view gets
        // them as two separate lists, so that they can be switched against each other.
        var (some, none) = (Ui.Card(Page, "card-mint", 290, -222, 300, 56).Object, Ui.Label(Page, "no messages", 290, -222, 300, 40, 26).Object);
        // Starts empty, because the number comes from the view.
        var counter = Ui.Label(some, "", -80, 0, 60, 40, 30);
        Ui.Label(some, "new messages", 30, 0, 200, 40, 24);
        Page.Add<MessagesView>(view => (view.counter, view.counterType, view.newMessages, view.noNewMessages) =
            (counter, MessagesViewCounterType.All, [some], [none]));
    }

    private TextureImage Picture(float x, float y, float width, float height)
    {
        Ui.Card(Page, "card-white", x, y, width, height);
        // The picture is 16 smaller than its card both ways, which leaves a white frame of 8: a
        // card of 260 by 150 holds a picture of 244 by 134. It lets touches through.
        return Ui.Place(Page, "Picture", x, y, width - 16, height - 16).Add<TextureImage>(static image => image.CatchesTouches = false);
    }

    /// <summary>A button that its views listen to.</summary>
    private SceneObject Plain(string caption, float x, float y, float width = 480)
    {
        var button = Ui.Card(Page, "button-secondary", x, y, width, 62).Object;
        Ui.Label(button, caption, 0, 3, width - 24, 44, 26);
        // The button takes the card's own Image as its picture, so the card has to be there first.
        button.Add<Button>(static b => b.Picture = b.Get<Image>());
        return button;
    }
}
