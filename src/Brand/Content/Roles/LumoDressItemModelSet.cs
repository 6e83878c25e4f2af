using Engine;

namespace Lumora.Content;

/// <summary>One item as one person wears it.</summary>
public sealed class LumoDressItemModelSet(LumoDressItemHolder itemHolder)
{
    private Material?[][]? _materials;

    public LumoDressItemHolder ItemHolder => itemHolder;

    public List<SkinnedRenderer> ItemRenderers { get; set; } = [];

    public bool IsActive { get; private set; } = true;

    /// <summary>Shows or hides it; it stays worn.</summary>
    public void SetIsActive(bool value)
    {
        if (IsActive == value) return;
        IsActive = value;
        foreach (var renderer in ItemRenderers) renderer.Object.SetActive(value);
    }

    /// <summary>Draws only the first part of each model, or all of them again.</summary>
    public void ShowFirstPartOnly(bool value)
    {
        _materials ??= [.. ItemRenderers.Select(static r => r.SharedMaterials)];
        for (var i = 0; i < ItemRenderers.Count; i++) ItemRenderers[i].SharedMaterials = value ? _materials[i][..1] : _materials[i];
    }
}
