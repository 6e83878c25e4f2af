using Zelvora.Persistence;

namespace Zelvora.Tests;

public abstract class Number(string name) : IStateData, ICheckedState
{
    public int value;

    public string GetStateName() => name;

    /// <summary>Stumbles over the lowest number.</summary>
    public bool IsPossible => Math.Abs(value) == value;

    public int Progress => value / 100;
}

public sealed class First() : Number("first");

public sealed class Second() : Number("second");

/// <summary>The shipped database has no row for it.</summary>
public sealed class Third() : Number("third");
