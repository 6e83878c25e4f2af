/*
 * Three kinds of game element, numbered from 0 in written order.
 */
namespace Zelvora.Persistence;

public enum GameElementType
{
    Currency,
    Item,
    State,
}
