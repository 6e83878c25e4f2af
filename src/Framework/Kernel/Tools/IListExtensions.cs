using Engine;

namespace Zelvora.Kernel;

public static class IListExtensions
{
    /// <summary>Any item, each as likely. The list must hold one.</summary>
    public static T GetRandomItem<T>(this IList<T> list) => list[Chance.Next(list.Count)];
}
