/*
 * Connects accounts, fetches friends and their scores, and shows what has arrived. The requests go
 * out through Ask, which answers at once without waiting for the server. Signals that Fill listens
 * to refresh State later, when the data is there. Map offers the places in which pictures of
 * friends appear by level.
 */
using Engine;
using Lumora.Kit;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Viewer;

/// <summary>The player's account, the friends and a small map on which their pictures stand. Only a server knows any of it.</summary>
internal sealed class FriendCorner : EconomyCorner
{
    private const string Level = "3";

    public override string Title => "Friends";

    protected override string State
    {
        get
        {
            // Scores that were never fetched come as null and are shown as an empty list.
            var (friends, scores) = (Get<RelationshipStateModel>(), Get<RelationshipScoreStateModel>().GetScores(Level) ?? []);
            var account = Get<SocialStateModel>().GetGameCenterId();
            return $"{(string.IsNullOrEmpty(account) ? "no account connected" : $"connected as {account}")}\nfriends: " +
                $"{string.Join(", ", friends.GetAllSharedState().Select(static f => f.name))}\nnext to beat: {friends.GetNextFriendByScore()?.name ?? "nobody"}\n" +
                $"scores in level {Level}: {string.Join(", ", scores.Select(s => $"{friends.GetFriendName(s.playerId)} {s.score}"))}";
        }
    }

    protected override void Fill()
    {
        // Leaves the SocialSync it is given unused, because logging in goes through
        // ModelSyncService.
        Offer("Log in and bring my friends", static () => Ask(static _ => Get<ModelSyncService>().ResumeConnectionAfterHold()));
        Offer("Connect my account", static () => Ask(static sync =>
            sync.ConnectToNetwork(new SocialConnectData { network = SocialNetwork.GameCenter, userId = "G:1", initiatedByUser = true })));
        // The same request as above but with no userId and not marked as begun by the user.
        Offer("Connect without an account", static () => Ask(static sync => sync.ConnectToNetwork(new SocialConnectData { network = SocialNetwork.GameCenter })));
        Offer($"Friends' scores in level {Level}", static () => Ask(static sync => sync.RefreshRelationsScores(Level)));
        // The refresh after a click comes too early for the server's reply, so the text on the
        // right depends on these listeners to become current.
        Get<RelationshipsUpdateSignal>().AddListener(Refresh);
        Get<RelationshipsScoresUpdateSignal>().AddListener(_ => Refresh());
        Get<SocialSyncCompletedSignal>().AddListener(Refresh);
        var map = Ui.Group(Page, "Map");
        map.Add<Map>();
        map.Add<SocialMapView>();
    }

    private static string Ask(Action<SocialSync> ask)
    {
        // The request is made in either case; whether a connection is allowed decides only the
        // wording of the answer.
        ask(Get<SocialSync>());
        return ConnectionHandler.IsAllowed ? "asked; what comes shows on the right" : "no server is configured";
    }

    /// <summary>Five places in a row.</summary>
    private sealed class Map : Component, IMapImagesDisplayer
    {
        private readonly TextureImage[] _places = new TextureImage[5];

        public override void OnCreated()
        {
            for (var i = 0; i < _places.Length; i++)
            {
                Ui.Card(Object, "card-white", 90 + i * 100, -185, 92, 92);
                Ui.Label(Object, $"{i + 1}", 90 + i * 100, -185, 60, 40, 26);
                // Clear until a picture comes, so that the number on the card can be read, and
                // without touches, as it is only for show.
                _places[i] = Ui.Place(Object, "Picture", 90 + i * 100, -185, 80, 80).Add<TextureImage>(static image => (image.Color, image.CatchesTouches) = (Color.Clear, false));
            }
        }

        public void DisplayImageForLevel(int level, Texture image)
        {
            // Levels count from 1 and places from 0: level 5 fills the last place, and level 6 is
            // passed over.
            if (level <= _places.Length) (_places[level - 1].Source, _places[level - 1].Color) = (image, Color.White);
        }
    }
}
