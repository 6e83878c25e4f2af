/*
 * Tells whom a GameRoleDB describes; one created without an id is Lumo.
 */
namespace Game.Jobs;

public enum GameRoleID
{
    Lumo = 0,
    Girl = 1,
    Boy = 2,
    Designer = 10,
    Bridesmaid = 11,
    Groomsman = 12,
    Designer02 = 13,
}
