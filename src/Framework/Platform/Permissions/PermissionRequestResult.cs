namespace Zelvora.Platform;

/// <summary>What the player has answered, in the order in which the system told it.</summary>
public sealed class PermissionRequestResult
{
    public List<(string Permission, bool IsGranted)> permissions { get; private init; } = [];

    public static PermissionRequestResult Create(IReadOnlyList<string> names, IReadOnlyList<bool> flags) =>
        new() { permissions = [.. names.Zip(flags)] };

    /// <summary>False for one that the answer doesn't name.</summary>
    public bool IsGranted(string permission) => permissions.Find(p => p.Permission == permission).IsGranted;

    public override string ToString() => string.Join(", ", permissions);
}
