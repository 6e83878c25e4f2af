using Engine;

namespace Zelvora.Contexts;

/// <summary>The sound service can be used.</summary>
public sealed class SoundManagerReadySignal : Signal;

/// <summary>Asks for a short vibration.</summary>
public sealed class VibrationSignal : Signal;
