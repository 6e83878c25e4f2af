using System.Numerics;

namespace Lumora.Content;

/// <summary>
/// A value that tells when it differs from what it told last. Small steps that are ignored one by one therefore add up. A record, so
/// that each clone of a template gets its own.
/// </summary>
public abstract record LumoDetectableValue<T>
{
    private T m_Value, m_RecordedValue;

    protected LumoDetectableValue(T value)
    {
        m_Value = value;
        m_RecordedValue = ValueRecord;
    }

    public Action<T>? onValueChanged { get; set; }

    public T Value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            DetectChange();
        }
    }

    /// <summary>What to remember of the value; override it for values that change in themselves.</summary>
    protected virtual T ValueRecord => m_Value;

    public bool DetectChange()
    {
        if (!IsDifferent(m_Value, m_RecordedValue)) return false;
        m_RecordedValue = ValueRecord;
        onValueChanged?.Invoke(m_Value);
        return true;
    }

    public bool IsDifferent(T a, T b) => a is null || b is null ? a is not null || b is not null : IsNonNullDifferent(a, b);

    protected virtual bool IsNonNullDifferent(T a, T b) => !EqualityComparer<T>.Default.Equals(a, b);
}

public sealed record LumoDetectableIntValue : LumoDetectableValue<int>
{
    public LumoDetectableIntValue(int value) : base(value) { }
}

public sealed record LumoDetectableBoolValue : LumoDetectableValue<bool>
{
    public LumoDetectableBoolValue(bool value) : base(value) { }
}

/// <summary>Differences up to the error range count as none.</summary>
public sealed record LumoDetectableFloatValue : LumoDetectableValue<float>
{
    private readonly float m_ErrorRange;

    public LumoDetectableFloatValue(float value, float errorRange) : base(value) => m_ErrorRange = MathF.Abs(errorRange);

    protected override bool IsNonNullDifferent(float a, float b) => !LumoMath.Approximately(a, b, m_ErrorRange);
}

/// <inheritdoc cref="LumoDetectableFloatValue"/>
public sealed record LumoDetectableVector3Value : LumoDetectableValue<Vector3>
{
    private readonly float m_ErrorRange;

    public LumoDetectableVector3Value(Vector3 value, float errorRange) : base(value) => m_ErrorRange = MathF.Abs(errorRange);

    protected override bool IsNonNullDifferent(Vector3 a, Vector3 b) => !LumoMath.Approximately(a, b, m_ErrorRange);
}
