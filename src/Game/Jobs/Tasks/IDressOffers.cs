using Lumora.Content;

namespace Game.Jobs;

/// <summary>What can be had for the people of a wedding.</summary>
public interface IDressOffers
{
    /// <param name="type">The task in which somebody is dressed.</param>
    /// <param name="category">Of the clothes.</param>
    /// <param name="lockType">What keeps them from being worn.</param>
    /// <returns>Ids in the order of the catalogue.</returns>
    IReadOnlyList<string> GetTargetTypeDressItemsList(TaskType type, string category, LumoLockType lockType);
}
