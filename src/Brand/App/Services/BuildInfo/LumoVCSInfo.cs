namespace Lumora.App;

/// <summary>Which state of the code a build was made from; the build writes it.</summary>
public sealed record LumoVCSInfo
{
    public string CommitId = "";

    /// <summary>When it was built, in universal time: see <see cref="LumoVCSInfoDisplayer.INFO_TIME_FORMAT"/>.</summary>
    public string LoadTime = "";
}
