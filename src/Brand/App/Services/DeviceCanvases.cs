/*
 * Registers a factory for each canvas name, all built on the same frame. Make lays a dark mask and
 * a card under a canvas and hands the cross's button to SimulatedCanvas as its way to close.
 * RegisterAdvert adds two texts to the card and MakeNotice a picture, while the social notice also
 * gets a component of its own.
 */
using System.Numerics;
using Engine;
using Zelvora.ZVPlugins;

namespace Lumora.App;

/// <summary>
/// What the simulated device shows in place of adverts and notices: cards with a large cross. The game itself never asks for one; those who
/// develop it try them in ./view SdkDemo.
/// </summary>
internal static class DeviceCanvases
{
    /// <summary>Above scenes and modals.</summary>
    private const int Order = 1400;

    public static void Register()
    {
        RegisterAdvert("ZVPInterstitialsCanvas", "interstitial", "panel-cream");
        RegisterAdvert("ZVPCrossPromotionCanvas", "session start", "panel-cream");
        RegisterAdvert("ZVPPromotionCanvas", "more apps", "panel-cream");
        Recipes.Register("ZVPRateUsNotConnectedCanvas", static () => MakeNotice("ZVPRateUsNotConnectedCanvas").Root);
        Recipes.Register("SocialNotConnectedCanvas", static () =>
        {
            var (root, card) = MakeNotice("SocialNotConnectedCanvas");
            // The component needs the card's rectangle, which is why MakeNotice returns the card
            // along with the root.
            root.Add<SocialNotConnectedCanvas>(c => c.mainPanelRectTransform = card.Rect!);
            return root;
        });
    }

    private static void RegisterAdvert(string name, string kind, string face) => Recipes.Register(name, () =>
    {
        var (root, card) = Make(name, face);
        Parts.Text(card, "Mark", new Vector2(0, 70), new Vector2(700, 90), 64).Content = "test advert";
        Parts.Text(card, "Kind", new Vector2(0, -40), new Vector2(700, 60), 40).Content = kind;
        return root;
    });

    /// <summary>There is no network.</summary>
    private static (SceneObject Root, SceneObject Card) MakeNotice(string name)
    {
        var (root, card) = Make(name, "panel-cream");
        Parts.Picture(card, "Network", "ask/letter", Vector2.Zero, new Vector2(260));
        return (root, card);
    }

    /// <summary>
    /// The root is what a recipe hands out; the card is returned for callers to put their content
    /// on.
    /// </summary>
    private static (SceneObject Root, SceneObject Card) Make(string name, string face)
    {
        var root = new SceneObject(name);
        root.Add<Canvas>(static c => c.Order = Order);
        Parts.Fill(root, "Mask").Add<Image>(static image => image.Color = Parts.Plum.WithAlpha(0.6f));
        var card = Parts.Picture(root, "Card", face, Vector2.Zero, new Vector2(860, 520)).Object;
        var cross = Parts.Picture(card, "Close", "round-pink", new Vector2(380, 210), new Vector2(130));
        cross.CatchesTouches = true;
        Parts.Picture(cross.Object, "Cross", "close", Vector2.Zero, new Vector2(70));
        var button = cross.Object.Add<Button>();
        // On the root, not the card, so it sits beside the canvas it belongs to; GiftShow, which
        // derives from it, is placed likewise.
        root.Add<SimulatedCanvas>(c => c.close = button);
        return (root, card);
    }
}
