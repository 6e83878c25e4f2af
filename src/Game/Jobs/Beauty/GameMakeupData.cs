namespace Game.Jobs;

/// <summary>What the make-up scene offers to the bride and to the groom, in the order of its category bar.</summary>
public static class GameMakeupData
{
    private static readonly GameMakeupCategory[] Girl =
        [GameMakeupCategory.Hair, GameMakeupCategory.Eyecolor, GameMakeupCategory.Eyelash, GameMakeupCategory.Lipstick];

    private static readonly GameMakeupCategory[] Boy =
        [GameMakeupCategory.HairBoy, GameMakeupCategory.Beard, GameMakeupCategory.Eyebrow, GameMakeupCategory.Moustache];

    public static IReadOnlyList<GameMakeupCategory> GetMakeupCategoryList(RoleGender gender) => gender switch
    {
        RoleGender.Female => Girl,
        RoleGender.Male => Boy,
        _ => [],
    };
}
