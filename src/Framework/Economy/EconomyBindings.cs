/*
 * Splits the economy's bindings by subject into static methods that each take the context. The
 * bodies are empty, so a call leaves the context as it was and the order of calls makes no
 * difference. The class holds no state of its own that the groups could share.
 */
using Engine;

namespace Zelvora.Economy;

/// <summary>Currencies, goods, gifts, matches, events and teams, in the groups that the main context calls.</summary>
internal static class EconomyBindings
{
    public static void BindMatch(Context main)
    {
    }

    public static void BindRewardService(Context main)
    {
    }

    public static void BindMysteryBox(Context main)
    {
    }

    public static void BindServices(Context main)
    {
    }

    public static void BindStore(Context main)
    {
    }

    public static void BindModelEvents(Context main)
    {
    }

    public static void BindConfigsModels(Context main)
    {
    }

    public static void BindStateModels(Context main)
    {
    }

    public static void BindRestrictions(Context main)
    {
    }

    public static void BindExamples(Context main)
    {
    }

    public static void BindEnergySystem(Context main)
    {
    }

    public static void BindEventSystem(Context main)
    {
    }

    public static void BindTeams(Context main)
    {
    }

    public static void BindCollecting(Context main)
    {
    }
}
