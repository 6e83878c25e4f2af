namespace Game.Jobs;

/// <summary>Tells of the photographs that were taken at a wedding without the player.</summary>
public sealed class WeddingShootSaveData
{
    public int cardIndex;
    public DateTime time;

    /// <summary>Names of files; none before the first one is added.</summary>
    public List<string>? m_ScreenShootList;

    public void CLearFile() => WeddingFiles.Delete(WeddingFiles.Photographs, m_ScreenShootList ?? []);
}
