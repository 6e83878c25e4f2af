/*
 * The kinds of node; dates and ids count as String.
 */
namespace Zelvora.Data;

public enum DataType
{
    String,
    Number,
    Object,
    Array,
    Boolean,
    Null,
}
