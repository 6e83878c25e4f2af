using System.Reflection;

namespace Zelvora.Kernel;

/// <summary>
/// Finds classes by their simple name in the program and the libraries that it has loaded, in that order. For developers' tools: it walks
/// through all classes, and names from data or from a server must not choose what runs.
/// </summary>
public static class ReflectionUtils
{
    /// <summary>A new instance of the first class of that name that needs nothing to be made; none without one.</summary>
    public static object? Create(string typeName) =>
        FindTypes(typeName).Find(static type => !type.IsAbstract && !type.ContainsGenericParameters && type.GetConstructor(Type.EmptyTypes) is not null) is { } type
            ? Activator.CreateInstance(type) : null;

    /// <summary>At most one from each library.</summary>
    public static List<Type> FindTypes(string name) => FindTypes(type => type.Name == name);

    /// <summary>Only those that derive from another class or interface.</summary>
    public static List<Type> FindTypes(string name, Type baseType) =>
        FindTypes(type => type.Name == name && type != baseType && baseType.IsAssignableFrom(type));

    private static List<Type> FindTypes(Predicate<Type> test) =>
        [.. AppDomain.CurrentDomain.GetAssemblies().Select(assembly => Array.Find(TypesOf(assembly), test)).OfType<Type>()];

    /// <summary>Without those whose own libraries are missing.</summary>
    internal static Type[] TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException e)
        {
            return [.. e.Types.OfType<Type>()];
        }
    }
}
