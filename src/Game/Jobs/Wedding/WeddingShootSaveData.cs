namespace Game.Jobs;

/// <summary>Tells of the photographs that were taken at a wedding without the player.</summary>
public sealed class WeddingShootSaveData
{
    public int cardIndex;
    public DateTime time;

    /// <summary>Names of files; none before the first one is added.</summary>
    public List<string>? m_ScreenShootList;

    /// <summary>The one of them that shows the kiss; empty for none.</summary>
    public string kiss = "";

    /// <summary>The files from the game after the dance, once they may be put on the card.</summary>
    public List<string> gamePhotographs = [];

    public void AddShootPath(string name) => (m_ScreenShootList ??= []).Add(name);

    /// <summary>After the last one they begin anew.</summary>
    public string GetShootPath(int index) => m_ScreenShootList![index % m_ScreenShootList.Count];

    /// <summary>The names of them all.</summary>
    public IEnumerable<string> GetFiles() => (m_ScreenShootList ?? []).Concat(gamePhotographs);

    public void CLearFile() => WeddingFiles.Delete(WeddingFiles.Photographs, GetFiles());
}
