using Engine;

namespace Zelvora.Economy;

/// <summary>Opens one of the player's boxes; carries its item in the catalogue.</summary>
public sealed class OpenMysteryBoxSignal : Signal<ItemConfigData>;

/// <summary>The player has what was in the box.</summary>
public sealed class MysteryBoxOpenedSignal : Signal<MysteryBoxData>;

/// <summary>Gives the contents of an opened box once more.</summary>
public sealed class DoubleUpMysteryBoxSignal : Signal<MysteryBoxData>;
