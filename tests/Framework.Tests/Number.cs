using Zelvora.Persistence;

namespace Zelvora.Tests;

public abstract class Number(string name) : IStateData
{
    public int value;

    public string GetStateName() => name;
}

public sealed class First() : Number("first");

public sealed class Second() : Number("second");

/// <summary>The shipped database has no row for it.</summary>
public sealed class Third() : Number("third");
