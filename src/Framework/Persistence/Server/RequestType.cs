/*
 * Selects the request that ConnectionHandler builds; a new member also needs an arm in Build,
 * which throws for unlisted values.
 */
namespace Zelvora.Persistence;

public enum RequestType
{
    Login = 1,
    GetData = 2,
    SyncData = 3,
    ConnectToSocialNetwork = 5,
    GetVersion = 6,
    GetAvatar = 7,
    UploadConfig = 8,
    GetRelationshipsScores = 9,
    PushNotificationData = 10,
    GetServerTime = 11,
    RefreshRelationships = 12,
    EventSystemRegistration = 13,
    GetTopLeaderboardRequest = 14,
    GetRankAndNeighboursRequest = 15,
    GetCountry = 16,
}
