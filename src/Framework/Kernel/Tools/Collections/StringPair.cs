/*
 * Holds two texts, empty until set; equality goes by reference, the hash by content.
 */
using Engine;

namespace Zelvora.Kernel;

/// <summary>Two texts that a template sets; equal only to itself.</summary>
public sealed class StringPair
{
    public StringPair() { }

    public StringPair(string first, string second) => (First, Second) = (first, second);

    [Setting] public string First { get; set; } = "";

    [Setting] public string Second { get; set; } = "";

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    /// <summary>
    /// Changes with the texts, so leave them alone while the pair is a key in a hash table.
    /// </summary>
    public override int GetHashCode() => First.GetHashCode(StringComparison.Ordinal) ^ Second.GetHashCode(StringComparison.Ordinal);
}
