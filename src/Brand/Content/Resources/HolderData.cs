namespace Lumora.Content;

/// <summary>What the catalogue tells of something that can be loaded.</summary>
public abstract class HolderData
{
    public string Id { get; set => field = value ?? ""; } = "";

    /// <summary>Of a list that somebody else wrote: an entry that is null tells nothing.</summary>
    internal static List<T> Entries<T>(List<T>? read) => read?.FindAll(static entry => entry is not null) ?? [];
}
