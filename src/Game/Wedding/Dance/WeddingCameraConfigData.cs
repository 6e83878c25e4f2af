using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The camera's ways through one dance, and when photographs taken on them are good.</summary>
public sealed class WeddingCameraConfigData(WeddingStepType type, int index)
{
    /// <summary>Frames of a main clip.</summary>
    private const float Frames = 750;

    private static readonly string[] m_AnimationArray =
    [
        "camera/cam@dance_c_part01", "camera/cam@dance_c_part02", "camera/cam@dance_c_part03",
        "camera/cam@dance_c_part04", "camera/cam@dance_c_part05", "camera/cam@dance_c_part06",
    ];

    /// <summary>For each main clip the frames that make good photographs, the last one excluded.</summary>
    private static readonly Range[][] m_CameraClipInfo =
    [
        [100..180, 350..500, 560..580],
        [80..120, 200..250, 550..650],
        [100..150, 350..365, 600..660],
        [150..180, 600..650, 330..350],
        [100..150, 220..232, 400..450],
        [30..100, 250..285, 510..700],
    ];

    /// <summary>Of a pair, or of bride and groom who dance apart.</summary>
    private readonly string[] m_CloseAnimation = type == WeddingStepType.Modern && index == 1
        ? ["camera/cam@dance_c_part01_ss01", "camera/cam@dance_c_part01_ss02"]
        : ["camera/cam@dance_c_part01_s01", "camera/cam@dance_c_part01_s02"];

    private readonly LumoRandomIdGenerator m_Random = new(m_AnimationArray.Length);

    public WeddingStepType m_Type { get; } = type;

    /// <summary>The next main clip; all have their turn before one comes again.</summary>
    public int RandomIndex => m_Random.RandomId();

    public string GetAnimationName(int index) => m_AnimationArray[Known(index)];

    public string GetRandomCloseAnimationName() => Chance.One(m_CloseAnimation);

    /// <summary>A share of the main clip at which a photograph is good.</summary>
    public float GetRandomTime(int index)
    {
        var window = Chance.One(m_CameraClipInfo[Known(index)]);
        return Chance.Next(window.Start.Value, window.End.Value) / Frames;
    }

    private static int Known(int index) => index >= 0 && index < m_AnimationArray.Length ? index : 0;
}
