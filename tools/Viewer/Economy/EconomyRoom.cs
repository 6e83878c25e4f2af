using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Economy;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>
/// The framework's economy to be tried by hand: ./view economy_room. Each subject has a corner behind its tab; a new one is a class
/// that stands in <see cref="Corners"/>. With CONFETTI_DATA it is all there again after a restart, and CONFETTI_SERVER=local answers
/// what only a server knows.
/// </summary>
internal static class EconomyRoom
{
    private static readonly Func<EconomyCorner>[] Corners =
    [
        static () => new GoodsCorner(), static () => new ShopCorner(), static () => new GiftCorner(), static () => new MatchCorner(),
        static () => new TeamCorner(), static () => new EventCorner(), static () => new FriendCorner(), static () => new ViewCorner(),
    ];

    public static void Register()
    {
        SceneHost.Register("economy_room", static () =>
        {
            LocalServer.Open();
            new SceneObject("Start").Add<GameInitializer>().openingScene = "economy_room_page";
        });
        SceneHost.Register("economy_room_page", static () => new SceneObject("Page").Add<Page>());
        Recipes.Register("GamePopups/ExampleShopModal", ExampleShopView.Make);
        Recipes.Register("GamePopups/ShopModal", ExampleShopView.Make);
    }

    private sealed class Page : Component
    {
        private readonly List<EconomyCorner> _corners = [];
        private Text? _balances;
        private string _shown = "";

        /// <summary>What the corners need exists a little after the scene opens.</summary>
        public override void OnFrame()
        {
            if (!Alive(LumoMainController.Instance)) return;
            if (_balances is null) Make();
            // Whoever changes a balance, even a pop-up above the room: it shows.
            var balances = string.Join("     ", LumoRoot.GetInstance<CurrencyStateModel>().GetState().currencies.Select(static c => $"{c.key} {c.value}"));
            if (balances == _shown) return;
            _balances!.Content = _shown = balances;
            foreach (var corner in _corners) corner.Refresh();
        }

        private void Make()
        {
            var canvas = Ui.Canvas(Object);
            Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
            Ui.Card(canvas, "panel-cream", 0, -40, 1180, 600);
            Ui.Card(canvas, "card-white", 290, 205, 500, 56);
            _balances = Ui.Label(canvas, "", 290, 205, 480, 40, 26);
            for (var i = 0; i < Corners.Length; i++)
            {
                var corner = Corners[i]();
                _corners.Add(corner);
                corner.Make(canvas);
                corner.Button(canvas, corner.Title, 146 * (i - (Corners.Length - 1) / 2f), 320, () => Show(corner), 138);
            }
            Show(_corners[0]);
        }

        private void Show(EconomyCorner shown)
        {
            foreach (var corner in _corners) corner.Page.SetActive(corner == shown);
            shown.Refresh();
        }
    }
}
