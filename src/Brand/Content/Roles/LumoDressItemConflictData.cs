namespace Lumora.Content;

/// <summary>Something worn that has to come off.</summary>
public sealed class LumoDressItemConflictData
{
    public LumoDressItemHolder itemHolder = null!;
}
