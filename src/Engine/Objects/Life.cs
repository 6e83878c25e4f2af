using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Imported statically everywhere: <c>Alive(x)</c> is the one test for references to engine objects.</summary>
public static class Life
{
    /// <summary>False for none and for destroyed engine objects, also when the reference is typed as an interface.</summary>
    public static bool Alive([NotNullWhen(true)] object? x) => x is not null && x is not EngineObject { IsDestroyed: true };

    /// <summary>The reference itself while it lives, otherwise none, so that <c>?.</c> and <c>??</c> can follow.</summary>
    public static T? Living<T>(T? x) where T : class => Alive(x) ? x : null;
}
