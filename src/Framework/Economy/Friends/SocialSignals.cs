using Engine;

namespace Zelvora.Platform;

/// <summary>The game service has answered: whether the player is signed in, and under which id.</summary>
public sealed class SocialServiceAuthenticateSignal : Signal<bool, string>;

/// <summary>The server is being told of an account.</summary>
public sealed class SocialSyncStartedSignal : Signal;

public sealed class SocialSyncCompletedSignal : Signal;

public sealed class ReportSocialProgressSignal : Signal;

public sealed class SocialNetworkInitSignal : Signal;

/// <summary>Whether the player is logged in now, and a text of the network's.</summary>
public sealed class SocialNetworkLoginCompletedSignal : Signal<bool, string>;

/// <summary>Whose picture, and the picture.</summary>
public sealed class SocialNetworkPhotoSignal : Signal<string, Texture>;

/// <summary>Whether a request to friends was sent, and a text of the network's.</summary>
public sealed class SocialNetworkAppRequestSignal : Signal<bool, string>;

public sealed class SocialNetworkUserNameReadySignal : Signal<string>;

public sealed class SocialNetworkUserEmailReadySignal : Signal<string>;

/// <summary>The server knows the player's account on that network.</summary>
public sealed class SocialNetworkServerVerificationCompleteSignal : Signal<SocialNetwork>;

/// <summary>Carries the address of the player's picture.</summary>
public sealed class SocialImageReadySignal : Signal<string>;

public sealed class SocialProgressUpdatedSignal : Signal;
