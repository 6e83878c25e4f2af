using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>A painting finger moved to this pixel of the screen.</summary>
public sealed class LumoMakeupPaintSignal : Signal<Vector2, LumoMakeupCategory>;

/// <summary>The painting finger was lifted.</summary>
public sealed class LumoMakeupPaintEndSignal : Signal<LumoMakeupCategory>;

/// <summary>The player wants this category off the face.</summary>
public sealed class MakeupClearSignal : Signal<LumoMakeupCategory>;
