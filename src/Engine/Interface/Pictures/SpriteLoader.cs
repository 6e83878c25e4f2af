using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Finds sprites by name: first in the index of the atlases, then as a picture file of that path. Pictures have twice the pixels of
/// their layout size.
/// </summary>
internal static class SpriteLoader
{
    private const string IndexPath = "UI/kit/sprites";
    private const float FileScale = 2;

    private static Dictionary<string, JsonElement>? _index;
    private static float _indexScale;

    /// <summary>Atlases whose pieces are shown larger than their layout size.</summary>
    private static HashSet<string> _large = [];

    public static void Reset()
    {
        _index = null;
        Resources.AddLoader([".png", ".jpg", ".jpeg"], Whole, FindInIndex, isHeavy: true);
    }

    private static Sprite? Whole(string file, string path)
    {
        // One that came in a bundle isn't known by its path.
        var isOurs = Resources.Root.Length > 0 && file.StartsWith(Resources.Root, StringComparison.Ordinal);
        if ((isOurs ? Resources.Load<Texture>(path) : PictureFile.Open(file)) is not { } texture) return null;
        return new Sprite(texture, new PixelRect(0, 0, texture.Width, texture.Height)) { Scale = FileScale };
    }

    private static Sprite? FindInIndex(string path)
    {
        _index ??= ReadIndex();
        if (!_index.TryGetValue(path, out var entry)) return null;
        var atlas = entry.GetProperty("texture").GetString()!;
        if (Resources.Load<Texture>(atlas) is not { } texture) return null;
        (texture.IsAtlas, texture.IsFine) = (true, !_large.Contains(atlas));
        var part = new PixelRect(0, 0, texture.Width, texture.Height);
        if (entry.TryGetProperty("rect", out var rect))
        {
            // The file counts rows from the top.
            var (y, height) = (rect[1].GetInt32(), rect[3].GetInt32());
            part = new PixelRect(rect[0].GetInt32(), texture.Height - y - height, rect[2].GetInt32(), height);
        }
        return new Sprite(texture, part) { Scale = _indexScale, Border = Sides(entry, "slice"), Margin = Sides(entry, "margin") };
    }

    /// <summary>Left, top, right, bottom in the file; left, bottom, right, top here.</summary>
    private static Vector4 Sides(JsonElement entry, string name) => entry.TryGetProperty(name, out var s) && s.ValueKind == JsonValueKind.Array
        ? new Vector4(s[0].GetSingle(), s[3].GetSingle(), s[2].GetSingle(), s[1].GetSingle())
        : Vector4.Zero;

    private static Dictionary<string, JsonElement> ReadIndex()
    {
        var index = new Dictionary<string, JsonElement>(StringComparer.OrdinalIgnoreCase);
        if (Resources.TryLoad<TextResource>(IndexPath) is not { } file) return index;
        using var document = JsonDocument.Parse(file.Text);
        var root = document.RootElement.Clone();
        _indexScale = root.TryGetProperty("scale", out var scale) ? scale.GetSingle() : FileScale;
        _large = root.TryGetProperty("large", out var large) ? [.. large.EnumerateArray().Select(static name => name.GetString()!)] : [];
        foreach (var sprite in root.GetProperty("sprites").EnumerateObject()) index[sprite.Name] = sprite.Value;
        return index;
    }
}
