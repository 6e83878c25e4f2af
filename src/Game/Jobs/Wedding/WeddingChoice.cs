namespace Game.Jobs;

/// <summary>One of the things that a preparation offers; see <see cref="WeddingChoices"/>.</summary>
/// <param name="Number">From 1. Jobs store it, and what belongs to the choice has it in its name.</param>
/// <param name="Picture">To choose from.</param>
/// <param name="WishPicture">Small, in the thoughts of a couple that wishes for it.</param>
/// <param name="Day">Whoever has reached it is shown the choice as new, once.</param>
public record WeddingChoice(int Number, string Picture, string WishPicture, int Day = 1);
