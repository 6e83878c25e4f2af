namespace Lumora.App;

/// <summary>All texts that the player reads, in his language.</summary>
public abstract class LumoLocalization : Localization<TextTable>;
