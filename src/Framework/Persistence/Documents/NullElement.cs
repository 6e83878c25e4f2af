using System.Text;

namespace Zelvora.Data;

/// <summary>Nothing: either a key that isn't there, or a JSON null, which converts to every type's empty value.</summary>
public sealed class NullElement : DataElement
{
    public static readonly NullElement Instance = new();

    internal static readonly NullElement Written = new();

    private NullElement() { }

    public override DataType DataType => DataType.Null;

    protected override object? Convertible => this == Written ? null : base.Convertible;

    public override string ToString() => "";

    internal override void Write(StringBuilder text) => text.Append("null");
}
