namespace Zelvora.Persistence;

/// <param name="Damage">What is wrong with the file; none for a sound one.</param>
/// <param name="Format">Of the tables' form.</param>
/// <param name="Version">Of the shipped content; raised with each release.</param>
/// <param name="Content">A fingerprint of the shipped content.</param>
internal sealed record StoreCondition(string? Damage, int Format = 0, int Version = 0, string Content = "");
