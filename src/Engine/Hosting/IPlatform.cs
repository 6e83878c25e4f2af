using System.Numerics;

namespace Engine;

/// <summary>What a host gives the engine: a window or the pretence of one. Everything else the engine does by itself.</summary>
public interface IPlatform
{
    /// <summary>Seconds of a clock that only runs forward.</summary>
    double RealTime { get; }

    /// <summary>The drawable size in pixels.</summary>
    Vector2 ScreenSize { get; }

    /// <summary>Pixels at the left, lower, right and upper edge that a notch or a round corner may hide.</summary>
    Vector4 HiddenEdges { get; }

    float DotsPerInch { get; }

    /// <summary>Like "de_DE" or "zh_CN".</summary>
    string SystemLanguage { get; }

    /// <summary>How the player holds the device; none without a gyroscope.</summary>
    Quaternion? Attitude => null;

    /// <summary>For scenes that are only watched: the screen stays on until this is taken back, where the system can do that.</summary>
    void KeepAwake(bool isAwake) { }

    /// <summary>For moments that nobody sees: memory which the graphics library holds in reserve goes back to the system.</summary>
    void GiveBackMemory() { }

    /// <summary>Fills in what pointer and keys did since the last frame.</summary>
    void ReadInput(InputFrame input);

    IGraphicsDevice Graphics { get; }

    IAudioDevice Audio { get; }

    void OpenAddress(string address);
}
