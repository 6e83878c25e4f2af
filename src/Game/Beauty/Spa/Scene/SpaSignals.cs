using Engine;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>Somebody was chosen to be treated; true for the bride.</summary>
public sealed class SelectRoleSignal : Signal<bool>;

/// <summary>Back to the view of both beds.</summary>
public sealed class NormalStateSignal : Signal;

/// <summary>The player has understood: the guiding hand goes.</summary>
public sealed class SpaGuideHideSignal : Signal;

/// <summary>A tool has finished its step.</summary>
public sealed class SpaNextSignal : Signal<SpaCategory>;

/// <summary>Another entry of the step bar was selected; None in the view of both beds.</summary>
public sealed class SpaCategorySignal : Signal<SpaCategory>;
