using Engine;

namespace Lumora.App.MaterialGroups;

/// <summary>Settings of a material that belong together and matter only while one of its switches is on.</summary>
public abstract class GroupPropertyGroup
{
    /// <summary>The setting that stands for the whole group; may be empty.</summary>
    public string MainName { get; init; } = "";

    /// <summary>None while the group is off.</summary>
    public abstract IReadOnlyList<string>? GetEnabledSubNames(Material material);
}

/// <summary>On or off.</summary>
public sealed class GroupTogglePropertyGroup : GroupPropertyGroup
{
    public required string MainKeyword { get; init; }

    public IReadOnlyList<string> SubNames { get; init; } = [];

    public override IReadOnlyList<string>? GetEnabledSubNames(Material material) => material.IsOn(MainKeyword) ? SubNames : null;
}

/// <summary>One of several ways, each with its own settings; the first that is on counts.</summary>
public sealed class GroupKeywordPropertyGroup : GroupPropertyGroup
{
    public OrderedDictionary<string, IReadOnlyList<string>> SubNames { get; init; } = [];

    public override IReadOnlyList<string>? GetEnabledSubNames(Material material)
    {
        foreach (var (keyword, names) in SubNames)
            if (material.IsOn(keyword)) return names;
        return null;
    }
}
