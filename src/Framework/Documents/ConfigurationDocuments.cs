using Engine;
using Zelvora.Kernel;

namespace Zelvora.Data;

/// <summary>Configuration documents: JSON texts under "Config/" in the framework folders, the more specific folder's keys first.</summary>
public static class ConfigurationDocuments
{
    private const string DefaultName = "gameConfig";

    private static readonly Dictionary<string, DataElement> Documents = [];

    static ConfigurationDocuments() => Host.OnReset(Documents.Clear);

    /// <summary>
    /// The document of that name, the same object for everybody; <see cref="DataElement.Null"/> when no folder has it. Without a name it is
    /// the game's own.
    /// </summary>
    public static DataElement Get(string id)
    {
        if (id.Length == 0) id = DefaultName;
        if (Documents.TryGetValue(id, out var known)) return known;
        var texts = FrameworkResources.LoadAll<TextResource>($"Config/{id}");
        if (texts.Count == 0) return DataElement.Null;
        var document = Read(id, texts[0]);
        foreach (var text in texts.Skip(1)) document.Merge(Read(id, text));
        return Documents[id] = document;
    }

    /// <summary>A text that is no JSON counts as an empty one: the game starts with its defaults.</summary>
    private static DataElement Read(string id, TextResource text)
    {
        try
        {
            return DataElement.Parse(text.Text);
        }
        catch (FormatException e)
        {
            CoreLogger.LogError(LoggerModules.GameApplication, $"the configuration document {id} can't be read: {e.Message}");
            return new DataObject();
        }
    }
}
