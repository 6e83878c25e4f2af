/*
 * Gives typed access to the one SocialStateData record that the base class holds as _data. Reads
 * go straight to its fields, and writes pass through Set, which takes the field by reference and
 * reports the outcome. SocialSync compares the network ids kept here with an account to decide
 * whether the server must be told of it. After a sync the model announces the picture's address by
 * signal.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Who the player is among others, as it is stored. Setters tell whether it could be saved.</summary>
public sealed class SocialStateModel : StateModel<SocialStateData>, IPlayerProfile
{
    /// <summary>
    /// The flag lives in the preferences under this key, apart from the record; another key would
    /// lose a login that is still awaited.
    /// </summary>
    private const string WaitingKey = "WaitingForSocialLogin";

    [Inject] public SocialImageReadySignal socialImageReadySignal { get; set; } = null!;

    /// <summary>The player went to log in elsewhere and may come back only after the program was closed.</summary>
    public bool WaitingForSocialLogin { get => ZVPreferences.GetValue(WaitingKey, false); set => ZVPreferences.SetValue(WaitingKey, value); }

    public string? GetPlayerId() => _data.playerId;

    public bool SetPlayerId(string? value) => Set(out _data.playerId, value);

    public string? GetPlayerName() => _data.playerName;

    public bool SetPlayerName(string? value) => Set(out _data.playerName, value);

    public string? GetFacebookId() => _data.facebookId;

    public bool SetFacebookId(string? value) => Set(out _data.facebookId, value);

    public string? GetFacebookName() => _data.facebookName;

    public bool SetFacebookName(string? value) => Set(out _data.facebookName, value);

    public string? GetGameCenterId() => _data.gameCenterId;

    public bool SetGameCenterId(string? value) => Set(out _data.gameCenterId, value);

    public string? GetGooglePlayId() => _data.googlePlayId;

    public bool SetGooglePlayId(string? value) => Set(out _data.googlePlayId, value);

    public string? GetEmail() => _data.email;

    public bool SetEmail(string? value) => Set(out _data.email, value);

    public string? GetNetworkUserId(SocialNetwork network) => _data.GetNetworkUserId(network);

    /// <summary>False for a network that has no accounts here.</summary>
    public bool SetNetworkUserId(SocialNetwork network, string? userId) => network switch
    {
        SocialNetwork.Facebook => SetFacebookId(userId),
        SocialNetwork.GameCenter => SetGameCenterId(userId),
        SocialNetwork.PlayServices => SetGooglePlayId(userId),
        _ => false,
    };

    /// <summary>
    /// False also when the picture or its address is null, since the pattern checks each step for
    /// null.
    /// </summary>
    public bool HasProfileImage => _data.profileImage is { value.Length: > 0 };

    /// <summary>A copy.</summary>
    public AssetData GetProfileImage() => _data.profileImage.Clone();

    /// <summary>False for what is no picture.</summary>
    public bool SetProfileImage(AssetData image)
    {
        // A refused asset leaves the stored picture as it was. The record's initial picture has
        // the type String, so handing that back is refused as well.
        if (image.assetType != AssetType.Image)
        {
            Log.Error("ProfileImage needs to be of type Image.");
            return false;
        }
        // The copy keeps later changes to the caller's object out of the record.
        return Set(out _data.profileImage, image.Clone());
    }

    /// <summary>
    /// Runs the base's own work first, then announces the picture that the record holds after the
    /// sync.
    /// </summary>
    protected override void PerformAfterSync()
    {
        base.PerformAfterSync();
        CheckIfSocialImageReady();
    }

    /// <summary>
    /// Remembers nothing of earlier calls: the same address is sent again each time, and without a
    /// picture no signal goes out.
    /// </summary>
    public void CheckIfSocialImageReady()
    {
        if (HasProfileImage) socialImageReadySignal.Dispatch(_data.profileImage.value);
    }
}
