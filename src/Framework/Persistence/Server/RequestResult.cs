namespace Zelvora.Persistence;

/// <summary>How a request to the game server ended; the server may also send numbers of its own.</summary>
public enum RequestResult
{
    NoInternet = 0,

    /// <summary>An answer that carries a <see cref="ServerErrorData"/>.</summary>
    OkWithErrorInside = 1,
    CantReachServer = 2,
    ClientUpdateRequired = 17,
    Continue = 100,
    Ok = 200,
    MovedPermanently = 301,
    BadRequest = 400,
    UnAuthorized = 401,
    NotFound = 404,
    InternalServerError = 500,
}
