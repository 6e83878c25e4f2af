/*
 * Chooses the catalogue of clothes and make-up; None gets null.
 */
namespace Game.Jobs;

public enum RoleGender
{
    None = 0,
    Female = 1,
    Male = 2,
}
