using Engine;

namespace Game.Stage;

/// <summary>Asks for the hand at a point; Non takes away whatever guides.</summary>
public sealed class FTUEGuideSignal : Signal<FtueSubStep>;

/// <summary>Asks for a story bubble; Non takes it away.</summary>
public sealed class FTUEStorySignal : Signal<FtueStoryStep>;
