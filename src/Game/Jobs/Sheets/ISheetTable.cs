namespace Game.Jobs;

/// <summary>A table that designers keep in an online sheet and that the game reads from a file.</summary>
public interface ISheetTable
{
    /// <summary>Where the sheet can be fetched as comma-separated text.</summary>
    string SheetPath { get; }

    /// <summary>The file that the game reads.</summary>
    string JsonPath { get; }

    /// <summary>Reads the file.</summary>
    void Init();
}
