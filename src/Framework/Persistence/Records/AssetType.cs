/*
 * Names asset kinds; order sets their numbers, so ServerImage is 3.
 */
namespace Zelvora.Persistence;

public enum AssetType
{
    Image,
    Template,
    String,
    ServerImage,
}
