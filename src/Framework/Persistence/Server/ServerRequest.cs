namespace Zelvora.Persistence;

/// <summary>What one request sends.</summary>
/// <param name="Name">For the log.</param>
/// <param name="Path">Follows the base address.</param>
/// <param name="Body">With a body it is a POST, without one a GET.</param>
public sealed record ServerRequest(string Name, string Path, string? Body = null)
{
    /// <summary>The body of a POST that carries no data.</summary>
    public const string NoData = " ";

    /// <summary>The player's secret on a social network. It travels as a header, since addresses end up in logs.</summary>
    public string? SocialToken { get; init; }

    /// <summary>Sent twice, it would count twice. So it is repeated only when it can't have arrived.</summary>
    public bool CountsEachTime { get; init; }

    /// <summary>What the log shows of the body.</summary>
    public string? LoggedBody { get => field ?? (Body == NoData ? "" : Body); init; }
}
