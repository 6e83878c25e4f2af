namespace Zelvora.Persistence;

/// <summary>Everything that a file holds, read in one piece of work: what was checked is what the game gets.</summary>
/// <param name="Damage">What is wrong with the file; none for a sound one.</param>
/// <param name="Format">Of the tables' form. Those of a newer form are not read.</param>
/// <param name="Version">Of the shipped content; raised with each release.</param>
/// <param name="Fingerprint">Of the shipped content.</param>
internal sealed record StoreContent(string? Damage, int Format = 0, int Version = 0, string Fingerprint = "")
{
    public Dictionary<string, List<KeyValuePair<string, StoreRow>>> Tables { get; init; } = [];

    public List<KeyValuePair<string, StoreRow>> States => Tables.GetValueOrDefault(StoreTable.States, []);

    /// <summary>How many saves have made the file what it is; see <see cref="SaveCount"/>.</summary>
    public long Saves { get; init; }

    public bool IsNewer => Format > StoreFile.FormatVersion;
}
