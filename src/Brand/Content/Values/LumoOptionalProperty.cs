namespace Lumora.Content;

/// <summary>
/// A setting with a switch. While it is off it reads as the type's default and ignores writes, but keeps its value. A record, so that
/// each clone of a template gets its own.
/// </summary>
public abstract record LumoOptionalProperty<T>
{
    private T? m_Value;

    protected LumoOptionalProperty() { }

    protected LumoOptionalProperty(T value) => (Used, m_Value) = (true, value);

    public bool Used { get; set; }

    public T? Value
    {
        get => Used ? m_Value : default;
        set
        {
            if (Used) m_Value = value;
        }
    }

    public void ThrowExceptionIfDisabled()
    {
        if (!Used) throw new FieldAccessException($"{GetType()}: is NOT enabled!");
    }

    /// <summary>What is switched off has no value to differ in.</summary>
    public bool ValueIsEquals(LumoOptionalProperty<T>? other)
    {
        if (other is null || other.Used != Used) return false;
        if (!Used) return true;
        return m_Value is null || other.m_Value is null ? m_Value is null && other.m_Value is null : ValueNonNullIsEquals(other.m_Value);
    }

    public static bool ValueIsEquals(LumoOptionalProperty<T>? a, LumoOptionalProperty<T>? b) => a?.ValueIsEquals(b) ?? b is null;

    protected virtual bool ValueNonNullIsEquals(T other) => EqualityComparer<T>.Default.Equals(m_Value, other);

    public sealed override string ToString() => FormattableString.Invariant($"[LumoOptionalProperty: Used={Used}, Value={Value}]");
}
