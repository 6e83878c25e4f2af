namespace Lumora.Content;

/// <summary>
/// A record of the asset configuration. Its public fields come from a document; the links between records are made once all
/// documents are read.
/// </summary>
public abstract class LumoHolderBase
{
    public string id = "";

    /// <summary>For the dressing rooms, which number what they offer.</summary>
    public int order = -1;

    public LumoHolderBase? ParentHolder { get; private set; }

    public virtual void LinkParent(LumoHolderBase? parentHolder) => ParentHolder = parentHolder;

    protected void LinkSubHolders(IEnumerable<LumoHolderBase> subHolders)
    {
        foreach (var holder in subHolders) holder.LinkParent(this);
    }
}
