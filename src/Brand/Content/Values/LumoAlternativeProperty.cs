namespace Lumora.Content;

/// <summary>
/// One of two settings, such as a button's id or else a text. The one that is not in force reads as its type's default and ignores
/// writes. A record, so that each clone of a template gets its own.
/// </summary>
public abstract record LumoAlternativeProperty<T, U>
{
    private T? m_First;
    private U? m_Second;

    protected LumoAlternativeProperty() { }

    protected LumoAlternativeProperty(T first) => m_First = first;

    protected LumoAlternativeProperty(U second) => (FirstUsed, m_Second) = (false, second);

    public bool FirstUsed { get; set; } = true;

    public T? First
    {
        get => FirstUsed ? m_First : default;
        set
        {
            if (FirstUsed) m_First = value;
        }
    }

    public U? Second
    {
        get => FirstUsed ? default : m_Second;
        set
        {
            if (!FirstUsed) m_Second = value;
        }
    }

    public void ThrowExceptionIfUnused(bool first)
    {
        if (first != FirstUsed) throw new FieldAccessException($"{GetType()}: {(first ? "first" : "second")} is NOT used!");
    }

    /// <summary>Only values in force are compared.</summary>
    public bool ValueIsEquals(LumoAlternativeProperty<T, U>? other)
    {
        if (other is null || other.FirstUsed != FirstUsed) return false;
        if (FirstUsed) return m_First is null || other.m_First is null ? m_First is null && other.m_First is null : FirstNonNullIsEquals(other.m_First);
        return m_Second is null || other.m_Second is null ? m_Second is null && other.m_Second is null : SecondNonNullIsEquals(other.m_Second);
    }

    public static bool ValueIsEquals(LumoAlternativeProperty<T, U>? a, LumoAlternativeProperty<T, U>? b) => a?.ValueIsEquals(b) ?? b is null;

    protected virtual bool FirstNonNullIsEquals(T other) => EqualityComparer<T>.Default.Equals(m_First, other);

    protected virtual bool SecondNonNullIsEquals(U other) => EqualityComparer<U>.Default.Equals(m_Second, other);

    public sealed override string ToString() => FirstUsed
        ? FormattableString.Invariant($"[LumoAlternativeProperty: FirstUsed={FirstUsed}, First={m_First}]")
        : FormattableString.Invariant($"[LumoAlternativeProperty: FirstUsed={FirstUsed}, Second={m_Second}]");
}
