/*
 * Decides whether the player meets a list of restrictions by routing each one, by its type, to the
 * currency, inventory or progress model. A type without a branch of its own counts as met, and an
 * empty list passes.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Checks what a purchase, a gift or a rank asks of the player.</summary>
public sealed class RestrictionVerifier
{
    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;
    [Inject] public ProgressStateModel progressStateModel = null!;
    [Inject] public RestrictionsNotMetSignal restrictionsNotMetSignal = null!;

    /// <summary>Tells what is missing with <see cref="RestrictionsNotMetSignal"/>.</summary>
    public bool VerifyRestrictions(IReadOnlyList<GameElementData> restrictions)
    {
        // Goes through the whole list instead of stopping at the first failure, so that the signal
        // can carry everything that is missing at once.
        var unmet = restrictions.Where(restriction => !IsMet(restriction)).ToList();
        if (unmet.Count == 0) return true;
        restrictionsNotMetSignal.Dispatch(unmet);
        return false;
    }

    /// <summary>Tells nobody.</summary>
    public bool IsMet(GameElementData restriction) => restriction.type switch
    {
        GameElementType.Currency => currencyStateModel.VerifyRestriction(restriction),
        GameElementType.Item => inventoryStateModel.VerifyRestriction(restriction),
        GameElementType.State => progressStateModel.VerifyRestriction(restriction),
        _ => true,
    };
}
