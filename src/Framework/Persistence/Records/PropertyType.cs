/*
 * Type tags for GenericPropertyData, numbered from 0 in written order.
 */
namespace Zelvora.Persistence;

public enum PropertyType
{
    Bool,
    Float,
    Image,
    Int,
    Template,
    String,
}
