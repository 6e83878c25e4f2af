namespace Zelvora.Economy;

/// <summary>The countries and territories of the standard of that name.</summary>
public static class ISO3166
{
    public static IReadOnlyList<ISO3166Country> Collection { get; set; } = [];

    public static ISO3166Country? FromAlpha2(string alpha2) => null;
}

public sealed record ISO3166Country(string Name, string Alpha2, string Alpha3, int NumericCode);
