/*
 * Carries an id, a type tag and a text value together, without checking that the text fits the
 * type.
 */
namespace Zelvora.Persistence;

/// <summary>A named value, kept as text whatever its type.</summary>
public sealed class GenericPropertyData
{
    public string id = "";
    public PropertyType type;
    public string value = "";

    public GenericPropertyData() { }

    public GenericPropertyData(string id, PropertyType type, string value) => (this.id, this.type, this.value) = (id, type, value);

    /// <summary>
    /// Strings can't change, so copying the three fields makes the copy independent.
    /// </summary>
    public GenericPropertyData Clone() => new(id, type, value);

    public override string ToString() => $"[GenericPropertyData: Id={id}, Type={type}, Value={value}]";
}
