namespace Engine;

/// <summary>Plays nothing.</summary>
public sealed class SilentAudio : IAudioDevice;
