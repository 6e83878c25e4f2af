/*
 * Holds two changeable texts and replaces the record's comparison by value with one by reference.
 */
namespace Zelvora.Kernel;

/// <summary>Two texts that a template sets; equal only to itself.</summary>
public sealed record StringPair
{
    public StringPair() { }

    public StringPair(string first, string second) => (First, Second) = (first, second);

    public string First { get; set; } = "";

    public string Second { get; set; } = "";

    public bool Equals(StringPair? other) => ReferenceEquals(this, other);

    /// <summary>
    /// Computed from the current texts, so neither may change while the pair is a key in a hash
    /// table.
    /// </summary>
    public override int GetHashCode() => First.GetHashCode(StringComparison.Ordinal) ^ Second.GetHashCode(StringComparison.Ordinal);
}
