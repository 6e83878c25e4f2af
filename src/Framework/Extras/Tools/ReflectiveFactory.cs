using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Makes an object for an interface from any class that fits. It walks through all classes at the first use, so it is for tools and for
/// starts that may take their time; names from data or from a server must not choose what runs.
/// </summary>
public static class ReflectiveFactory<T> where T : class
{
    private static List<Type>? _implementors;

    /// <summary>All classes that implement the interface.</summary>
    /// <exception cref="InvalidOperationException">It is no interface.</exception>
    public static IReadOnlyList<Type> Implementors => _implementors ??= GetImplementors();

    /// <summary>None when the class has no constructor for parameters of exactly these classes.</summary>
    public static T? CreateProvider(Type implementor, params object[] parameters)
    {
        var types = parameters.Select(static parameter => parameter.GetType()).ToList();
        return Array.Find(implementor.GetConstructors(), c => c.GetParameters().Select(static p => p.ParameterType).SequenceEqual(types))
            ?.Invoke(parameters) as T;
    }

    /// <inheritdoc cref="CreateProvider(Type, object[])"/>
    /// <param name="className">Without its namespace.</param>
    /// <param name="parameters">For the constructor.</param>
    public static T? CreateProvider(string className, params object[] parameters) =>
        Implementors.FirstOrDefault(type => type.Name == className) is { } implementor ? CreateProvider(implementor, parameters) : null;

    /// <summary>From the first class that takes these parameters.</summary>
    public static T? CreateProvider(object[] parameters) =>
        Implementors.Select(implementor => CreateProvider(implementor, parameters)).FirstOrDefault(static made => made is not null);

    /// <summary>One that lives in the loaded scenes, or else a new one.</summary>
    public static T? FindProvider() => SceneObject.FindFirst<T>() ?? CreateProvider([]);

    private static List<Type> GetImplementors()
    {
        if (!typeof(T).IsInterface) throw new InvalidOperationException("GetImplementros() only works on interfaces!");
        return
        [
            .. AppDomain.CurrentDomain.GetAssemblies().SelectMany(ReflectionUtils.TypesOf)
                .Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && typeof(T).IsAssignableFrom(type)),
        ];
    }
}
