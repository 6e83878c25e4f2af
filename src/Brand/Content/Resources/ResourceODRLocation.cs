/*
 * Refuses every on-demand fetch: PreloadAsync returns a request that has its error from
 * construction, reports full progress, is done at its first tick and finishes without success.
 */
using Engine;

namespace Lumora.Content;

/// <summary>What some systems fetch on demand. Computers don't: each request is refused.</summary>
public static class ResourceODRLocation
{
    public const string VIRTUAL_DIRECTORY = "odr";

    public static string GetResourcePath(string resName) => "res://" + resName;

    public static ResourceODRRequest PreloadAsync(params IReadOnlyList<string> tags) => new(tags);
}

/// <inheritdoc cref="ResourceODRLocation"/>
public sealed class ResourceODRRequest : LoadRequest, IDisposable
{
    public ResourceODRRequest(IReadOnlyList<string> tags)
    {
        // Set here because LocationODRLoadRequest copies this text when it finishes, and the log
        // line below prints it.
        Error = "this platform NOT be supported.";
        Log.Error($"{nameof(ResourceODRRequest)}->New: tags [{(tags.Count > 0 ? tags[0] : "")}], isVirtual [False], error [{Error}]");
    }

    protected override float RequestProgress => 1;

    public override void Abort() { }

    public void Dispose() { }

    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => false;
}
