namespace Engine.Desktop;

/// <summary>A clip that is playing; used by the sound thread only.</summary>
internal interface IVoice
{
    /// <summary>False when it has ended.</summary>
    bool Refill();

    bool IsPaused { get; }

    void SetVolume(float volume);

    void SetPaused(bool paused);

    void End();
}
