/*
 * Builds a tree of DataElement from JSON text by recursive descent. ReadValue looks at the next
 * character without taking it and hands braces and brackets to ReadObject and ReadArray, which
 * call it again for what they contain. They share one reader, passed by ref, so each goes on where
 * the last one stopped.
 */
namespace Zelvora.Data;

public sealed class TokenJsonParser : IJsonParser
{
    public DataElement Parse(string text)
    {
        var reader = new JsonTokenReader(text);
        return ReadValue(ref reader);
    }

    public static DataElement ReadValue(ref JsonTokenReader reader) => reader.Peek() switch
    {
        '{' => ReadObject(ref reader),
        '[' => ReadArray(ref reader),
        _ => reader.ReadValue() is { } value ? new DataPrimitve(value) : NullElement.Written,
    };

    /// <summary>A key's last value counts.</summary>
    private static DataObject ReadObject(ref JsonTokenReader reader)
    {
        var result = new DataObject();
        reader.Enter();
        while (!reader.Leave('}'))
        {
            if (result.Count > 0) reader.Expect(',');
            result[reader.ReadKey()] = ReadValue(ref reader);
        }
        return result;
    }

    /// <summary>Nulls in arrays are dropped.</summary>
    private static DataArray ReadArray(ref JsonTokenReader reader)
    {
        var result = new DataArray();
        reader.Enter();
        // The flag, not result.Count, tells whether a comma is due, so [null,1] doesn't depend on
        // what Add does with the null.
        for (var isFirst = true; !reader.Leave(']'); isFirst = false)
        {
            if (!isFirst) reader.Expect(',');
            result.Add(ReadValue(ref reader));
        }
        return result;
    }
}
