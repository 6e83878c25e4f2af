using System.Numerics;

namespace Engine;

/// <summary>No window, no sound, a clock turned by hand: what tests run on. <see cref="Next"/> holds the simulated input.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public double RealTime { get; set; }

    public Vector2 ScreenSize { get; set; } = new(1366, 768);

    public Vector4 HiddenEdges { get; set; }

    public float DotsPerInch => 96;

    public string SystemLanguage { get; set; } = "en_US";

    public Quaternion? Attitude { get; set; }

    public bool IsAwake { get; private set; }

    public void KeepAwake(bool isAwake) => IsAwake = isAwake;

    public InputFrame Next { get; } = new();

    public IGraphicsDevice Graphics { get; init; } = new SilentGraphics();

    public IAudioDevice Audio { get; init; } = new SilentAudio();

    public List<string> OpenedAddresses { get; } = [];

    public void OpenAddress(string address) => OpenedAddresses.Add(address);

    public void ReadInput(InputFrame input) => input.TakeFrom(Next);
}
