namespace Zelvora.Persistence;

/// <summary>A named value, kept as text whatever its type.</summary>
public sealed record GenericPropertyData
{
    public string id = "";
    public PropertyType type;
    public string value = "";
}
