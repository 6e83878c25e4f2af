namespace Engine;

/// <summary>The sound device behind the engine's sources. Without one, sounds play silently by the clock.</summary>
public interface IAudioDevice
{
}
