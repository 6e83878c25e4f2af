using Lumora.App;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>One category of the dressing rooms. Only its id, icon with what it shows, and lock are ever filled.</summary>
public sealed class GameDressupCategoryData
{
    public string CategoryID = "";
    public string? m_IconNormalPath;

    /// <summary>The id of the thing in the icon's picture, which is also the picture of a wish for the category.</summary>
    public string ShownItem = "";

    public string? m_IconSelectedPath;
    public string? m_BGNormalPath;
    public string? m_BGSelectPath;
    public string? m_ItemTemplatesPath;
    public GridInfo m_ItemGridInfo;
    public QVAnimationData? m_Animation;
    public LumoLockType LockType;
}
