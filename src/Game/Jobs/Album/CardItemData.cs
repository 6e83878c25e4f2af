namespace Game.Jobs;

/// <summary>One finished card in the album.</summary>
public sealed class CardItemData
{
    /// <summary>File name of the small picture.</summary>
    public string path = "";

    /// <summary>File name of the large picture.</summary>
    public string cardPath = "";
    public DateTime time;
    public int score;
    public WeddingResultType result;

    /// <summary>What addresses of files begin with.</summary>
    public static string LocalPathProtocalHeader() => "file://";

    /// <summary>The small picture's address.</summary>
    public string GetLoadPath() => WeddingFiles.AddressOf(WeddingFiles.Cards, path);

    /// <summary>The large picture's address.</summary>
    public string GetCardPath() => WeddingFiles.AddressOf(WeddingFiles.Cards, cardPath);
}
