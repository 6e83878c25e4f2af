using System.Reflection;
using Engine;

namespace Lumora.App;

/// <summary>Texts that go with a member of an enumeration: see <see cref="QVEnum.Get"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDesc(params string[] descList) : Attribute
{
    public IReadOnlyList<string> DescList => descList;

    /// <summary>A note for readers of the code.</summary>
    public string Desc { get; set; } = "";
}

public static class QVEnum
{
    /// <summary>Attributes are slow to read, so each enumeration is read once.</summary>
    private static readonly Dictionary<Type, Dictionary<string, IReadOnlyList<string>>> Known = [];

    /// <summary>One of a member's descriptions; empty when it has none.</summary>
    public static string Get(Enum value, int index = 0)
    {
        var type = value.GetType();
        if (!Known.TryGetValue(type, out var texts))
        {
            Known[type] = texts = [];
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Static))
                if (field.GetCustomAttribute<EnumDesc>() is { } about) texts[field.Name] = about.DescList;
        }
        if (texts.TryGetValue(value.ToString(), out var list)) return list[index];
        Log.Error($"Can not found such desc for field `{value}` in type `{type.Name}`");
        return "";
    }
}
