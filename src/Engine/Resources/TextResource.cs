/*
 * Holds a file's bytes and decodes them only when the text is first wanted.
 */
namespace Engine;

/// <summary>A text file among the resources.</summary>
public sealed class TextResource(byte[] bytes) : Resource
{
    internal static readonly string[] Endings = [".json", ".txt", ".csv"];

    private string? _text;

    public byte[] Bytes => bytes;

    /// <summary>
    /// Read as UTF-8 unless a byte order mark says otherwise.
    /// </summary>
    public string Text => _text ??= new StreamReader(new MemoryStream(bytes)).ReadToEnd();

    internal static TextResource Read(string file, string path) => new(Resources.ReadFile(file));
}
