using Engine;

namespace Lumora.Content;

/// <summary>Something was unlocked or locked again: every lock looks anew at its item.</summary>
public sealed class UpdateRvStatusSignal : Signal;
