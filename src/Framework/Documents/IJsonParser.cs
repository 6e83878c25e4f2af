namespace Zelvora.Data;

public interface IJsonParser
{
    /// <summary>The text's root; what follows it is not read.</summary>
    DataElement Parse(string text);
}
