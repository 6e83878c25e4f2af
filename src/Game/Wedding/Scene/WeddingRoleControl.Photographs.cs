using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How everybody poses for the photographs of the dance.</summary>
public sealed partial class WeddingRoleControl
{
    /// <summary>In which bride and groom stand hand in hand: the clips "couple_01" and on.</summary>
    private const int Manners = 4;

    private bool _isHandInHand;

    /// <summary>Those of the couple who are on the stage.</summary>
    private List<LumoRoleEntity> Stars => [.. new[] { Girl, Boy }.OfType<LumoRoleEntity>().Where(static p => p.Object.ActiveInHierarchy)];

    /// <summary>One of the couple dances, and the other one only watches.</summary>
    public bool IsCoupleApart => Stars.Count == 1;

    /// <summary>Both are on the stage, whoever has danced: side by side, or hand in hand in the midst of the dance.</summary>
    public void Reunite(bool isHandInHand)
    {
        _isHandInHand = isHandInHand;
        SetRolePlace(Girl, m_MainPalace[isHandInHand ? 0 : 1]);
        SetRolePlace(Boy, m_MainPalace[isHandInHand ? 0 : 2]);
    }

    /// <summary>Poses everybody at a moment of a move, without playing it.</summary>
    /// <param name="normalizedTime">0 to 1.</param>
    public void Sample(ContestStepData step, float normalizedTime)
    {
        var (hers, his) = (AnimationConfigMap.GetQVAnimationData(step.GetGirlAnimationName()), AnimationConfigMap.GetQVAnimationData(step.GetBoyAnimationName()));
        Pose(girlList, hers, normalizedTime);
        Pose(boyList, his, normalizedTime);
        var manner = step.index % Manners + 1;
        Pose([Girl], _isHandInHand ? AnimationConfig.Get($"player01@couple_0{manner}") : hers, normalizedTime);
        Pose([Boy], _isHandInHand ? AnimationConfig.Get($"player02@couple_0{manner}") : his, normalizedTime);
    }

    /// <summary>For a photograph, whatever the clip does; they go on blinking after it.</summary>
    public void OpenEyes()
    {
        foreach (var person in Everybody) person.Get<Eyelids>()?.Open();
    }

    /// <inheritdoc cref="FaceView.Rate"/>
    public float RateFaces(Camera camera) => FaceView.Rate(camera, [.. Everybody.Where(static p => p.Object.ActiveInHierarchy)], Stars);

    /// <inheritdoc cref="FaceView.Frame"/>
    public void FrameFaces(Camera camera, float shape, float air) => FaceView.Frame(camera, shape, Stars, air);
}
