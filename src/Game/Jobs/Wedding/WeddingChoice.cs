namespace Game.Jobs;

/// <summary>One of the things that a preparation offers; see <see cref="WeddingChoices"/>.</summary>
/// <param name="Number">From 1. Jobs store it, and what belongs to the choice has it in its name.</param>
/// <param name="Picture">To choose from.</param>
/// <param name="WishPicture">Small, in the thoughts of a couple that wishes for it.</param>
/// <param name="Day">It can be chosen from the first day on. What carries a later one than 1 is presented as new when its list is first opened.</param>
public record WeddingChoice(int Number, string Picture, string WishPicture, int Day = 1);
