using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>What a class wants injected, found once.</summary>
internal sealed class InjectionPlan
{
    private static readonly ConcurrentDictionary<Type, InjectionPlan> Known = new();
    private readonly ConstructorInfo? _constructor;
    private readonly Type _type;

    private InjectionPlan(Type type)
    {
        _type = type;
        var constructors = type.GetConstructors();
        _constructor = constructors.FirstOrDefault(c => c.IsDefined(typeof(InjectAttribute)))
            ?? constructors.MinBy(c => c.GetParameters().Length);
        Arguments = _constructor is null ? [] :
            [.. _constructor.GetParameters().Select(p => new Need(p.ParameterType, p.GetCustomAttribute<InjectAttribute>()?.Name))];
        Members = [.. FindMembers(type)];
        PostConstruct = type.GetMethods(All).FirstOrDefault(m => m.IsDefined(typeof(PostConstructAttribute), inherit: true));
    }

    public Need[] Arguments { get; }

    public Member[] Members { get; }

    public MethodInfo? PostConstruct { get; }

    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static InjectionPlan Of(Type type) => Known.GetOrAdd(type, static t => new InjectionPlan(t));

    public object Construct(object?[] arguments)
    {
        if (_constructor is null) throw new InjectionException($"{_type.Name} has no public constructor");
        return _constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private static IEnumerable<Member> FindMembers(Type type)
    {
        var levels = new Stack<Type>();
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType) levels.Push(at);
        foreach (var level in levels)
            foreach (var member in level.GetMembers(All | BindingFlags.DeclaredOnly))
            {
                if (member.GetCustomAttribute<InjectAttribute>() is not { } mark) continue;
                if (member is FieldInfo field) yield return new Member(new Need(field.FieldType, mark.Name), field.SetValue);
                else if (member is PropertyInfo property) yield return new Member(new Need(property.PropertyType, mark.Name), property.SetValue);
            }
    }

    internal readonly record struct Need(Type Type, object? Name);

    internal readonly record struct Member(Need Need, Action<object, object?> Set);
}
