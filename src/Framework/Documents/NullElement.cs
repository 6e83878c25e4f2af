namespace Zelvora.Data;

/// <summary>Nothing: either a key that isn't there, or a JSON null, which converts to every type's empty value.</summary>
public sealed class NullElement : DataElement
{
    public static readonly NullElement Instance = new();

    /// <summary>Stands in objects and arrays where a document says null or code put nothing.</summary>
    internal static readonly NullElement Written = new();

    private NullElement() { }

    public override DataType DataType => DataType.Null;

    private protected override object? Convertible => this == Written ? null : base.Convertible;

    public override string ToString() => "";

    internal override void Write(TextWriter writer, bool takesAnyValue)
    {
        if (this != Written) throw new InvalidCastException("A missing value can't be written.");
        writer.Write("null");
    }
}
