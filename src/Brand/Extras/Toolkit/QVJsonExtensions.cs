/*
 * Lets a DataElement, even a null one, be asked for a key as if by its own method, by passing the
 * question on to QVTool.
 */
using Zelvora.Data;

namespace Lumora.App;

public static class QVJsonExtensions
{
    /// <inheritdoc cref="QVTool.JSContainsKey"/>
    public static bool ContainsKey(this DataElement? node, string key) => QVTool.JSContainsKey(node, key);
}
