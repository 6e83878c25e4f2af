/*
 * Puts the device's services on buttons and writes their answers into one line of text. The main
 * page builds its grid from a table of colour, name and action; the second page keeps opening the
 * age pop-up. A press calls a service, and the answer returns through a callback, an event or an
 * injected signal that AddListeners has joined. These ways end in Say, so the newest answer
 * replaces the one before.
 */
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Viewer;

/// <summary>
/// The device's services to be tried by hand: ./view SdkDemo. Each button's answer stands in the line below; further services add a row to
/// <see cref="Page.Buttons"/>. ./view GameAgeGate opens the wheel of ages alone.
/// </summary>
internal static class SdkDemoScene
{
    /// <summary>
    /// Both pages are added only once the main controller is alive, so their code uses
    /// LumoMainController.Instance without checking it.
    /// </summary>
    public static void Register()
    {
        PageScene.Register<Page>("SdkDemo");
        PageScene.Register<AgePage>("GameAgeGate");
    }

    /// <summary>The wheel comes again whenever it has closed, below the age that it has stored.</summary>
    private sealed class AgePage : GameView
    {
        private Text _age = null!;

        [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;

        public override void OnFirstFrame()
        {
            base.OnFirstFrame();
            var canvas = Ui.Canvas(Object);
            Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
            _age = Ui.Label(canvas, "", 0, 330, 600, 60, 34);
        }

        /// <summary>
        /// Does nothing while a pop-up is open. In the first frame after it has closed, the text is
        /// brought up to date and the wheel opens again. HasKey comes first so that a missing age
        /// leaves the line empty and isn't shown as a number.
        /// </summary>
        public override void OnFrame()
        {
            if (LumoMainController.isPopupShowing) return;
            _age.Content = recordStateModel.HasKey(LumoGcGpgsService.AgeKey) ? $"stored: {recordStateModel.GetInt(LumoGcGpgsService.AgeKey)}" : "";
            LumoMainController.ShowPopup(LumoGcGpgsService.AgeGatePopup);
        }
    }

    /// <summary>
    /// Implements the lockable interface because it hands itself to RequesetRV as the thing to be
    /// unlocked.
    /// </summary>
    private sealed class Page : SdkDemo, ILumoLockableStateControl
    {
        /// <summary>
        /// Used both for the column and for the row of a button, so changing it moves the whole
        /// grid. The factor of 290 and the offset of -435 centre exactly four columns.
        /// </summary>
        private const int Columns = 4;

        private Text _answer = null!;

        [Inject] public ILocationManager locationManager { get; set; } = null!;
        [Inject] public InterstitialDoneSignal interstitialDoneSignal { get; set; } = null!;
        [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;
        [Inject] public RewardedAdResultSignal rewardedAdResultSignal { get; set; } = null!;
        /// <summary>
        /// The page dispatches this one itself, to ask for a gift; the result comes back through
        /// rewardedAdResultSignal.
        /// </summary>
        [Inject] public RequestRewardedAdsSignal requestRewardedAdsSignal { get; set; } = null!;
        [Inject] public PublishingSessionStartSignal publishingSessionStartSignal { get; set; } = null!;

        /// <summary>Colour, what stands on it, and what it does.</summary>
        private IEnumerable<(string Face, string Name, Action Press)> Buttons =>
        [
            ("card-sun", "gift for an item", () => Say(LumoMainController.Instance.AdsControl.RequesetRV(this) ? "wait for three stars" : "one is open")),
            ("card-sun", "gift of 5 coins", () => requestRewardedAdsSignal.Dispatch(new GameElementData(GameElementType.Currency, "soft", 5))),
            ("card-sky", "session start", () => Open(ApplicationLocation.AppLoaded)),
            ("card-sky", "advert", () => Open(ApplicationLocation.Interstitial)),
            ("card-sky", "advert between scenes", ShowInterstitial),
            ("card-lilac", "more apps", LumoMainController.Instance.AdsControl.showMoreApps),
            ("card-mint", "show banners", () => { ShowBanners(); SayBanners(); }),
            ("card-mint", "hide banners", () => { HideBanners(); SayBanners(); }),
            ("card-blush", "sign in", SignIn),
            ("card-blush", "medals", LumoGcGpgsService.Instance.ShowAchievements),
            ("card-blush", "score", LumoGcGpgsService.Instance.ShowLeaderboard),
            ("card-blush", "age wheel", static () => LumoMainController.ShowPopup(LumoGcGpgsService.AgeGatePopup)),
            ("card-white", "alert", () => StartRoutine(Plugins.ShowAlert("Hello!", "Which button?", "First", "Second", first => Say(first ? "the first" : "the second")))),
            ("card-white", "camera", () => StartRoutine(Plugins.RequestPermission(LumoPluginManager.PERMISSION_CAMERA, "To see you", SayPermission))),
            ("card-white", "refuse or grant", SwitchPermissions),
            ("card-white", "rating", static () => LumoMainController.ShowPopup(ShowRateUsCommand.Modal)),
        ];

        private static LumoPluginManager Plugins => LumoMainController.Instance.PluginManager;

        /// <summary>
        /// Sets an age before signing in, so the button can be tried without opening the wheel
        /// first. Success is reported by the SignedIn event, not by this method.
        /// </summary>
        private static void SignIn()
        {
            LumoGcGpgsService.Instance.SetAgeGateAge(13);
            LumoGcGpgsService.Instance.AuthenticateGcGpgs();
        }

        /// <summary>
        /// Flips the flag first and then reads it again, so the line names the new state. The flag
        /// is static and isn't tied to this page; press the camera button afterwards to see the
        /// effect.
        /// </summary>
        private void SwitchPermissions()
        {
            SimulatedPermissions.IsRefusing = !SimulatedPermissions.IsRefusing;
            Say(SimulatedPermissions.IsRefusing ? "the device refuses everything" : "the device grants everything");
        }

        private void SayPermission(bool isGranted) => Say(isGranted ? "granted" : "refused");

        /// <summary>
        /// The base call keeps the listeners of the inherited demo. Answers arrive here that no
        /// button waits for directly, such as a location closing some time after it was opened.
        /// </summary>
        protected override void AddListeners()
        {
            base.AddListeners();
            Listen(interstitialDoneSignal, result => Say($"{result.location}: go on, {(result.success ? "something" : "nothing")} was shown"));
            Listen(locationClosedSignal, result => Say($"{result.location} has closed"));
            Listen(rewardedAdResultSignal, (watched, reward) => Say($"{reward.key}: {(watched ? "yours" : "closed too early")}"));
            Listen(publishingSessionStartSignal, () => Say("a session has begun"));
            // SignedIn is a plain event and not a signal, so it is joined with += instead of
            // Listen.
            LumoGcGpgsService.Instance.SignedIn += () => Say("signed in");
        }

        public override void OnFirstFrame()
        {
            base.OnFirstFrame();
            var canvas = Ui.Canvas(Object);
            Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
            Ui.Card(canvas, "panel-cream", 0, 0, 1240, 700);
            var place = 0;
            // The variables of foreach are new in each turn, so a handler keeps its own press.
            foreach (var (face, name, press) in Buttons)
            {
                // Row and column come from whole-number division: place 5 is column 1 of row 1, at
                // -145, 138. The sixteen entries fill four rows, down to -86. The next place would
                // be -435, -198, where AddShelfButtons puts its card.
                var button = Ui.Button<LumoUINormalButton>(canvas, name, face, place % Columns * 290 - 435, 250 - place / Columns * 112, 274, 98);
                Ui.Label(button.Object, name, 0, 0, 250, 80, 28).Wraps = true;
                button.OnClickEvent += _ => press();
                place++;
            }
            AddShelfButtons(canvas);
            // Created after the buttons; until then _answer is null, and Say has to cope with
            // that.
            _answer = Ui.Label(canvas, "", 0, -290, 1000, 60, 34);
        }

        /// <summary>The two ways to the stand: one shows its icons, the other hides while there is nothing to see.</summary>
        private static void AddShelfButtons(SceneObject canvas)
        {
            // An empty place without size serves only as the pinned point to which the icons are
            // fixed.
            var corner = Ui.Place(canvas, "Corner", 0, 0, 0, 0).Pin(1, 0);
            var icons = Ui.Place(corner, "Icons", 0, 0, 96, 96);
            icons.Add<TextureImage>();
            icons.Add<LumoMoreAppButton>();
            var plain = Ui.Card(canvas, "card-lilac", -435, -200, 274, 98).Object;
            Ui.Label(plain, "more apps, if ready", 0, 0, 250, 80, 26);
            plain.Add<Button>();
            plain.Add<MoreAppsButtonView>();
        }

        /// <summary>
        /// The key under which this page asks for its reward. It is constant, so repeated presses
        /// concern the same item.
        /// </summary>
        public string GetRVKey() => "veil";

        /// <summary>
        /// Only writes to the log; the demo has no item to hand out.
        /// </summary>
        public void OnRvReleased() => Log.Info("The veil is unlocked");

        /// <summary>
        /// The answer comes in the callback, perhaps long after the press. The signals joined in
        /// AddListeners can write to the same line and replace it.
        /// </summary>
        private void Open(ApplicationLocation location) => locationManager.Get(location).Open(result => Say($"{location}: {(result.success ? "shown" : "refused")}"), -1);

        /// <summary>
        /// Looks at the banners themselves, since showing and hiding them gives this page no result
        /// to report.
        /// </summary>
        private void SayBanners() => Say($"banners are {(bannersAds.IsActive() ? "active" : "not there")}");

        /// <summary>
        /// Answers may come before the line exists or after it has gone. The text is written only
        /// if Living returns it; otherwise the answer is dropped.
        /// </summary>
        private void Say(string answer) => Living(_answer)?.Content = answer;
    }
}
