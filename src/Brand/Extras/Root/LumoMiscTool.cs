using Lumora.Content;

namespace Lumora.App;

public static class LumoMiscTool
{
    /// <summary>Each element is the same value.</summary>
    public static T[] CreateArray<T>(int count, T value) => LumoData.CreateArray(count, value);
}
