using System.Globalization;

namespace Lumora.Content;

/// <summary>Loads things one after another. One that fails doesn't stop the others; it adds a line to the error.</summary>
/// <param name="items">What to load, in this order.</param>
/// <param name="load">Gives none for what needs no work.</param>
public sealed class GroupLoadRequest(IReadOnlyList<string> items, Func<string, LoadRequest?> load) : LoadRequest
{
    private int _index = -1;
    private LoadRequest? _current;

    protected override float RequestProgress => items.Count == 0 ? 1 : (Math.Max(0, _index) + (_current?.Progress ?? 0)) / items.Count;

    protected override bool LoadTick()
    {
        while (_current is null)
        {
            if (++_index >= items.Count) return true;
            _current = load(items[_index]);
        }
        if (_current.MoveNext()) return false;
        if (_current.Error.Length > 0) Error += string.Create(CultureInfo.InvariantCulture, $"{_index}: error [{_current.Error}].\n");
        _current = null;
        return false;
    }
}
