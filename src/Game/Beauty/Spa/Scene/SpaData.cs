using System.Numerics;
using Engine;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>What the parts of the spa share during one visit: the two faces, and who is treated.</summary>
public sealed partial class SpaData
{
    /// <summary>Farther away than any slot can be.</summary>
    private const float FarthestSlot = 10000;

    private static SpaData? _instance;

    public SpaParticleControl? m_Particle;

    /// <summary>Who is treated; the groom before anybody was chosen.</summary>
    public bool CurRoleIsGirl;

    /// <summary>A drag beside the tools may turn the person; off while a tool is in use.</summary>
    public bool canDrag = true;

    /// <summary>A slice of cucumber was taken and not all are back in the tray.</summary>
    public bool isPasteMask;

    /// <summary>It stands where a hand would wave.</summary>
    public bool isShowerWaiting;

    /// <summary>Somebody is seen close up, not both beds.</summary>
    public bool HaveSelectRole;

    /// <summary>The hand has shown once how to use a tool.</summary>
    public bool HaveGuide;

    /// <summary>Eyes without a slice of cucumber, on the canvas; none before the first mask.</summary>
    public List<Vector3>? m_CucumberPos;

    static SpaData() => Host.OnReset(Clean);

    private SpaData() => InitSpaData();

    public static SpaData Instance => _instance ??= new SpaData();

    public SpaFace Girl { get; private set; } = null!;

    public SpaFace Boy { get; private set; } = null!;

    public SpaFace Of(bool isGirl) => isGirl ? Girl : Boy;

    /// <summary>Of whoever is treated.</summary>
    public static SpaFace Face => Instance.Of(Instance.CurRoleIsGirl);

    /// <inheritdoc cref="Face"/>
    public static SpaCharacterControl CharacterControl => Face.Character;

    public static SpaParticleControl? Particle => Instance.m_Particle;

    public static void Clean() => _instance = null;

    /// <summary>Nothing to prepare: the first who asks for <see cref="Instance"/> makes it.</summary>
    public static void Init() { }

    public void InitSpaData() => (Girl, Boy) = (SpaFace.OfBride(), SpaFace.OfGroom());

    /// <summary>Creaming and rinsing begin anew, for both.</summary>
    public void InitCleanserData(SpaCategory step)
    {
        Girl.BeginCream(step);
        Boy.BeginCream(step);
    }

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

    public static bool CompleteAllTask(SpaCharacterControl character) => character.Face.Steps.All(character.finishList.Contains);

    /// <summary>All steps that share the last entry of the step bar.</summary>
    public static bool IsRestDone(SpaCharacterControl character) =>
        character.Face.Steps.Except(character.Face.Bar).All(character.finishList.Contains);

    /// <summary>The first entry of the step bar that is still to do.</summary>
    public static SpaCategory GetSpaCategory(SpaCharacterControl character) =>
        character.Face.Bar.FirstOrDefault(step => !character.finishList.Contains(step));

    public static bool AllComplete() => CompleteAllTask(Instance.Boy.Character) && CompleteAllTask(Instance.Girl.Character);

    public static Vector2 getPostion(float x, float y, float size) => new(x / size, y / size);
}
