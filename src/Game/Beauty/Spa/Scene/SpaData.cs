using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What the parts of the spa share during one visit: who is treated, and what is still to do on the two faces.</summary>
public sealed class SpaData
{
    public static readonly IReadOnlyList<SpaCategory>
        girl_Category = SpaCategoryExtensions.girl_Category,
        boy_Category = SpaCategoryExtensions.boy_Category,
        SceneGilr_Category = [SpaCategory.Cleanser, SpaCategory.Mask, SpaCategory.Mix],
        SceneBoy_Category = [SpaCategory.Cleanser_Boy, SpaCategory.Pimple, SpaCategory.Mix_Boy];

    /// <summary>Farther away than any slot can be.</summary>
    private const float FarthestSlot = 10000;

    private static SpaData? _instance;

    public SpaCharacterControl m_CharacterControl_girl = null!, m_CharacterControl_boy = null!;
    public SpaParticleControl? m_Particle;

    /// <summary>Who is treated; the groom before anybody was chosen.</summary>
    public bool CurRoleIsGirl;

    public readonly QVAnimationData
        CA_Spa_CloseEyes = AnimationConfig.CLOSE_EYE_PLAYER01, CA_Spa_OpenEyes = AnimationConfig.OPEN_EYE_PLAYER01,
        CA_Face_Pain = AnimationConfig.FACE_PAIN_PLAYER01, CA_Face_Perfume = AnimationConfig.FACE_PERFUME_PLAYER01,
        CA_Spa_CloseEyes_boy = AnimationConfig.CLOSE_EYE_PLAYER02, CA_Spa_OpenEyes_boy = AnimationConfig.OPEN_EYE_PLAYER02,
        CA_Face_Pain_boy = AnimationConfig.FACE_PAIN_PLAYER02, CA_Face_Perfume_boy = AnimationConfig.FACE_PERFUME_PLAYER02;

    /// <summary>A drag beside the tools may turn the person; off while a tool is in use.</summary>
    public bool canDrag = true;

    /// <summary>A slice of cucumber was taken and not all are back in the tray.</summary>
    public bool isPasteMask;

    /// <summary>Somebody is seen close up, not both beds.</summary>
    public bool HaveSelectRole;

    /// <summary>The hand has shown once how to use a tool.</summary>
    public bool HaveGuide;

    public Vector2[] m_PimplePos = [], m_PimplePos_boy = [];
    public SpaItemData m_PouchData = null!, m_PouchData_boy = null!, m_ConcealerData = null!, m_ConcealerData_boy = null!;

    /// <summary>Where cream is still missing, and where it is still to be rinsed off; none before the first such step.</summary>
    public List<Vector2>? PaintPosList, NozzlePos, boy_PaintPosList, boy_NozzlePos;

    /// <summary>Eyes without a slice of cucumber, on the canvas; none before the first mask.</summary>
    public List<Vector3>? m_CucumberPos;

    static SpaData() => Host.OnReset(Clean);

    private SpaData() => InitSpaData();

    public static SpaData Instance => _instance ??= new SpaData();

    /// <summary>Of whoever is treated.</summary>
    public static SpaCharacterControl CharacterControl =>
        Instance.CurRoleIsGirl ? Instance.m_CharacterControl_girl : Instance.m_CharacterControl_boy;

    public static SpaParticleControl? Particle => Instance.m_Particle;

    public static void Clean() => _instance = null;

    /// <summary>Nothing to prepare: the first who asks for <see cref="Instance"/> makes it.</summary>
    public static void Init() { }

    /// <summary>Pain, then eyes shut again.</summary>
    public List<QVAnimationData?> PaintZhenAnimationDatas => [CA_Face_Pain, CA_Spa_CloseEyes];

    /// <inheritdoc cref="PaintZhenAnimationDatas"/>
    public List<QVAnimationData?> PaintZhenAnimationDatas_boy => [CA_Face_Pain_boy, CA_Spa_CloseEyes_boy];

    public void InitSpaData()
    {
        (m_PimplePos, m_PimplePos_boy) = ([.. SpaFacePoints.GirlPimples], [.. SpaFacePoints.BoyPimples]);
        (m_PouchData, m_PouchData_boy) = (new SpaItemData(SpaFacePoints.GirlEyeBags), new SpaItemData(SpaFacePoints.BoyEyeBags));
        (m_ConcealerData, m_ConcealerData_boy) = (new SpaItemData(SpaFacePoints.GirlBlemishes), new SpaItemData(SpaFacePoints.BoyBlemishes));
    }

    public Vector2[] PimplePosition(bool isGirl) => isGirl ? m_PimplePos : m_PimplePos_boy;

    public SpaItemData PouchPosition(bool isGirl) => isGirl ? m_PouchData : m_PouchData_boy;

    public SpaItemData ConcealerPosition(bool isGirl) => isGirl ? m_ConcealerData : m_ConcealerData_boy;

    public List<Vector2>? PaintPositionList(bool isGirl) => isGirl ? PaintPosList : boy_PaintPosList;

    public List<Vector2>? NozzlePosition(bool isGirl) => isGirl ? NozzlePos : boy_NozzlePos;

    /// <summary>Creaming and rinsing begin anew, for both.</summary>
    public void InitCleanserData()
    {
        (PaintPosList, NozzlePos) = ([.. SpaFacePoints.GirlCream], [.. SpaFacePoints.GirlCream]);
        (boy_PaintPosList, boy_NozzlePos) = ([.. SpaFacePoints.BoyCream], [.. SpaFacePoints.BoyCream]);
    }

    /// <summary>Cream is everywhere.</summary>
    public bool IsCleaserFinished(bool isGirl) => PaintPositionList(isGirl) is { Count: 0 };

    public void InitMaskData() => m_CucumberPos = [new(-89, 88, 0), new(89, 88, 0)];

    /// <summary>Takes the first free eye.</summary>
    public Vector3 GetCucumberPos() => TakeSlot(0);

    /// <summary>Takes the free eye that is nearest to a point of the canvas.</summary>
    public Vector3 GetCucumberNearPos(Vector3 pos)
    {
        var (best, distance) = (-1, FarthestSlot);
        for (var i = 0; i < m_CucumberPos?.Count; i++)
            if (Vector3.Distance(pos, m_CucumberPos[i]) is var far && far < distance) (best, distance) = (i, far);
        return TakeSlot(best);
    }

    private Vector3 TakeSlot(int index)
    {
        if (m_CucumberPos is not { Count: > 0 } || index < 0)
        {
            Log.Error(" GetCucumberPos null");
            return Vector3.Zero;
        }
        var slot = m_CucumberPos[index];
        m_CucumberPos.RemoveAt(index);
        return slot;
    }

    /// <summary>At least one eye is covered.</summary>
    public bool InCucumberState() => m_CucumberPos is { Count: not 2 };

    /// <summary>Both eyes are covered.</summary>
    public bool InCucumberFinished() => m_CucumberPos is { Count: 0 };

    public static IReadOnlyList<SpaCategory> GetCategory(bool isGirl) => isGirl ? SceneGilr_Category : SceneBoy_Category;

    public static bool CompleteAllTask(SpaCharacterControl character) =>
        (character.IsGirl ? girl_Category : boy_Category).All(character.finishList.Contains);

    /// <summary>All steps that share the last entry of the step bar.</summary>
    public static bool IsRestDone(SpaCharacterControl character) =>
        (character.IsGirl ? girl_Category : boy_Category).Except(GetCategory(character.IsGirl)).All(character.finishList.Contains);

    /// <summary>The first entry of the step bar that is still to do.</summary>
    public static SpaCategory GetSpaCategory(SpaCharacterControl character) =>
        GetCategory(character.IsGirl).FirstOrDefault(step => !character.finishList.Contains(step));

    public static bool AllComplete() => CompleteAllTask(Instance.m_CharacterControl_boy) && CompleteAllTask(Instance.m_CharacterControl_girl);

    public static Vector2 getPostion(float x, float y, float size) => new(x / size, y / size);
}
