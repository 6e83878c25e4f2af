using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>What spa and make-up put over people: their own clothes stay on below it, unseen, and nothing of it is stored.</summary>
public static class Bathrobe
{
    private const string Brides = "spa_bathrobe_girl", Grooms = "spa_bathrobe_boy";

    private const LumoDressCoverLayer Covered = LumoDressCoverLayer.Dress | LumoDressCoverLayer.Top_Coat | LumoDressCoverLayer.Top_Tie
        | LumoDressCoverLayer.Head_Hat | LumoDressCoverLayer.Bottom_Shoes;

    private const string OwnColor = "ownColour";

    /// <summary>Makes the bride's pink lilac, for her headscarf is pink, too.</summary>
    private static readonly Color BesideHeadscarf = new(0.8f, 0.93f, 1.1f);

    public static void PutOn(LumoRoleEntity person) => person.Dress.PutOver(ItemFor(person), Covered, () => FitToHair(person.Dress));

    /// <summary>The bride's collar lies flat below a headscarf.</summary>
    public static void FitToHair(LumoRoleDress dress)
    {
        if (dress.GetDressObject(Brides) is not { } robe || dress.GetDressItemsByCategory("hair") is not [{ ItemHolder: var hair }, ..]) return;
        foreach (var part in robe.GetAllInChildren<SkinnedRenderer>())
        {
            part.SetShape(0, 100 * hair.overNeck);
            if (part.Material is not { } cloth) continue;
            if (!cloth.Has(OwnColor)) cloth.SetColor(OwnColor, cloth.Color);
            cloth.Color = cloth.GetColor(OwnColor) * (BasicDataConfig.CoveredHair.Contains(hair.id) ? BesideHeadscarf : Color.White);
        }
    }

    /// <summary>Also happens by itself when a borrowed person is given back.</summary>
    public static void TakeOff(LumoRoleEntity person) => person.Dress.TakeOffCover(ItemFor(person));

    public static void Toggle(LumoRoleEntity person)
    {
        if (person.Dress.GetDressObject(ItemFor(person)) is null) PutOn(person);
        else TakeOff(person);
    }

    private static string ItemFor(LumoRoleEntity person) => person.RoleHolder.id == nameof(GameRoleID.Boy) ? Grooms : Brides;
}
