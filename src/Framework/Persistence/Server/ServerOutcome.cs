namespace Zelvora.Persistence;

/// <summary>How one send ended. Each send has its own, so requests of one handler may overlap.</summary>
public sealed class ServerOutcome
{
    public RequestResult Result { get; private set; } = RequestResult.CantReachServer;

    /// <summary>The answer's text, or the error's.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Another try might do harm.</summary>
    public bool IsFinal { get; set; }

    /// <summary>Any other result is the server's word.</summary>
    public bool HasFailed => Result is RequestResult.NoInternet or RequestResult.CantReachServer or RequestResult.InternalServerError;

    public void Set(RequestResult result, string text) => (Result, Text) = (result, text);
}
