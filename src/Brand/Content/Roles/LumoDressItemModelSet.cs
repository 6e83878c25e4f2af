using Engine;

namespace Lumora.Content;

/// <summary>One item as one person wears it.</summary>
public sealed class LumoDressItemModelSet(LumoDressItemHolder itemHolder)
{
    public LumoDressItemHolder ItemHolder => itemHolder;

    public List<SkinnedRenderer> ItemRenderers { get; } = [];

    public bool IsActive { get; private set; } = true;

    public void SetIsActive(bool value)
    {
        if (IsActive == value) return;
        IsActive = value;
        foreach (var renderer in ItemRenderers) renderer.Object.SetActive(value);
    }
}
