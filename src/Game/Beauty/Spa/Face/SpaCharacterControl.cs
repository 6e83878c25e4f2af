using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// The bride or the groom in a bathrobe on their bed: lies, sits up, looks after the tools and feels them. It is a double of the couple's
/// person, so what is painted on the face leaves nothing behind. The face itself is in the other part.
/// </summary>
public sealed partial class SpaCharacterControl : GameView
{
    private const double TurnSeconds = 0.3;
    private const float AnswerSeconds = 0.1f, OpenSeconds = 0.22f;

    /// <summary>From the camera to the point that the eyes look at: between it and the face.</summary>
    private const float GazeDistance = 0.66f;

    /// <summary>How long each answer has closed eyes; after that it would look up.</summary>
    private static readonly Dictionary<string, double> Feelings = new() { ["face_cool"] = 1.4, ["face_tickle"] = 0.95, ["face_sigh"] = 2.2, ["face_wash"] = 3.5 };

    private static readonly string[] Copied = ["hair", "beards", "moustache"];

    /// <summary>Parent of the face's sparkles.</summary>
    [Setting] public SceneObject _effectRoot = null!;

    [Setting] public SpaGuide m_GirlPimpleGuide = null!;
    [Setting] public SpaGuide m_BoyPimpleGuide = null!;
    [Setting] public SpaGuide m_GirlPouchGuide = null!;
    [Setting] public SpaGuide m_BoyPouchGuide = null!;

    [Inject] public LumoRoleControl roleControl { get; set; } = null!;
    [Inject] public GameCoupleControl GameCoupleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;

    private SpaData m_SpaData = null!;
    private LumoRoleEntity role = null!;
    private QVCharacterAnimation spaAnimtion = null!;
    private Gaze _gaze = null!;
    private SpaGuide m_PimpleGuide = null!, m_PouchGuide = null!;
    private bool isGirl, _isSelectState;

    /// <summary>Which dirt the person comes with: always the same one for a face and its skin.</summary>
    private int _look;

    private RoutineHandle? _feeling;

    public LumoRoleEntity Character => role;

    public bool IsGirl => isGirl;

    /// <summary>How high the hair rises above the ground of a person who stands, in metres.</summary>
    public float Top => role.Object.GetAllInChildren<SkinnedRenderer>().Max(static r => r.Mesh?.Bounds.Max.Y ?? 0);

    /// <summary>What is to do on it.</summary>
    public SpaFace Face { get; private set; } = null!;

    /// <summary>Steps that are done, in their order.</summary>
    public List<SpaCategory> finishList { get; private set; } = [];

    public bool IsEyeOpen { get; private set; } = true;

    /// <param name="name">Of the double's object.</param>
    /// <param name="roleId">Girl or Boy.</param>
    public void Init(string name, GameRoleID roleId)
    {
        (m_SpaData, finishList, isGirl) = (SpaData.Instance, [], roleId == GameRoleID.Girl);
        Face = m_SpaData.Of(isGirl);
        (m_PimpleGuide, m_PouchGuide) = isGirl ? (m_GirlPimpleGuide, m_GirlPouchGuide) : (m_BoyPimpleGuide, m_BoyPouchGuide);
        Remember();
        InitCharacter(name, roleId);
    }

    private void InitCharacter(string charName, GameRoleID roleId)
    {
        var original = isGirl ? GameCoupleControl.Girl : GameCoupleControl.Boy;
        role = roleControl.CreateTempRole(GameGlobalData.GetRoleConfigID(roleId)!, charName, Object)!;
        role.Shadow?.Object.SetActive(false);
        if (original?.Get<CharacterBindInfo>()?.GameRoleDB is { } record)
        {
            // The couple may still be changing clothes.
            original.Dress.Queue.Ask(() => role.Dress.Queue.Wear([.. original.Dress.GetAllDressIds().Where(IsCopied)], _ => GameCoupleControl.FitTogether(role)));
            GameCoupleControl.SetHomeData(roleId, role, record.CharacterHomeDatas);
            ShowOwnEyes(record.MakeUpData);
            // Not their sum: faces and skins that often come together would all have the same one.
            _look = record.CharacterHomeDatas.Aggregate(0, static (look, part) => (look * 31 + part.index) % 7);
            Face.Decorate(_look);
        }
        role.Dress.Queue.Ask(() => Bathrobe.PutOn(role));
        role.Object.Add<CapsuleCollider>(static c => c.Enabled = false);
        _gaze = role.Object.GetOrAdd<Gaze>();
        spaAnimtion = role.Animation;
        spaAnimtion.SetAnimatorController(QVCharacterAnimation.BasicController);
        (spaAnimtion.SceneAnimData, spaAnimtion.AutoSwitchEnable, spaAnimtion.CrossEnable) = (new SpaAnimationData(isGirl), false, true);
        spaAnimtion.OnFinishAnimation += OnPlayAnim;
        spaAnimtion.Play(Face.Lying);
        Nod();
        Face.EyeBags.Clear();
        Face.Blemishes.Clear();
        InitSpaPaintTextures(role);
    }

    private static bool IsCopied(string id) => Copied.Any(part => id.Contains(part, StringComparison.Ordinal));

    /// <summary>The colour of the eyes, lashes and brows belong to the person; other make-up would only be washed off here.</summary>
    private void ShowOwnEyes(MakeupRoleData makeup)
    {
        var unit = new MakeupRoleUnit();
        unit.SetRole(role, makeup);
        foreach (var item in makeup.MakeupDataList)
            if (item.category is GameMakeupCategory.Eyecolor or GameMakeupCategory.Eyelash or GameMakeupCategory.Eyebrow) unit.SetRoleItem(item);
    }

    /// <summary>Somebody lying goes on dozing; whoever has sat up for the first time has a face that tools can touch.</summary>
    private void OnPlayAnim(QVAnimationData clip)
    {
        if (!_isSelectState && clip == Face.Lying) spaAnimtion.Play(Face.Lying);
        if (HeadCollider is null && clip.AnimName == "spa_lie_up") StartRoutine(MakeCollider());
    }

    private IEnumerator MakeCollider()
    {
        yield return null;
        initMeshCollider();
    }

    /// <summary>Sits up.</summary>
    public void SetSpaState()
    {
        if (_isSelectState) return;
        (_isSelectState, spaAnimtion.AutoSwitchEnable, IsEyeOpen) = (true, true, true);
        Watch(null);
        spaAnimtion.Play(Face.SitUp);
    }

    /// <summary>Lies down again.</summary>
    public void SetLyingState()
    {
        if (!_isSelectState) return;
        (_isSelectState, spaAnimtion.AutoSwitchEnable) = (false, false);
        Nod();
        // It would make them sit up again.
        StopRoutine(_feeling);
        spaAnimtion.PlayList([Face.LieDown, Face.Lying]);
        HidePimpleGuide();
        HidePouchGuide();
    }

    public void FaceToCamera()
    {
        Tweens.Cancel(role.Object);
        Tweens.RotateLocal(role.Object, Vector3.Zero, TurnSeconds);
    }

    /// <summary>Turns the person on the bed.</summary>
    /// <param name="degrees">Clockwise as seen from above: below 0 the face goes to the right of the screen.</param>
    public void Turn(float degrees)
    {
        Tweens.Cancel(role.Object);
        role.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-degrees));
    }

    /// <summary>Eyes and head follow a point of the screen; none to look wherever they like.</summary>
    public void Watch(Vector2? screen) => _gaze.Target = screen is { } point ? Camera.Main?.ScreenToWorld(new Vector3(point, GazeDistance)) : null;

    /// <summary>Who lies there turns the face to whoever stands at the foot of the bed; the chin covers the neck then.</summary>
    private void Nod() => _gaze.Target = role.Transform.ToWorld(new Vector3(0, 0, 3));

    /// <summary>Shut while a tool works on the face, open again when it is put down. In the view of both beds nothing changes.</summary>
    public void SetEyeOpenEnable(bool enable)
    {
        if (!m_SpaData.HaveSelectRole) return;
        spaAnimtion.AutoSwitchEnable = enable;
        if (IsEyeOpen == enable) return;
        IsEyeOpen = enable;
        if (enable)
        {
            spaAnimtion.Play(Face.OpenEyes);
            // Eyes that are half open for long look cross.
            Hurry(OpenSeconds);
        }
        else
        {
            Rest([Face.CloseEyes]);
            Hurry();
        }
    }

    /// <summary>The first answer to a tool; it ends with closed eyes.</summary>
    /// <param name="clip">Such as "face_cool".</param>
    public void Feel(string clip)
    {
        (IsEyeOpen, spaAnimtion.AutoSwitchEnable) = (false, false);
        spaAnimtion.Play(Face.Clip(clip));
        Hurry();
        StopRoutine(_feeling);
        _feeling = StartRoutine(RestAfter(Feelings.GetValueOrDefault(clip, 0.5)));
    }

    private IEnumerator RestAfter(double seconds)
    {
        yield return new WaitSeconds(seconds);
        if (!IsEyeOpen) Rest([]);
    }

    /// <summary>After the clips: rests with closed eyes, and now and then peeks, or giggles below the shower.</summary>
    private void Rest(List<QVAnimationData?> clips)
    {
        var between = Face.Clip(m_SpaData.isShowerWaiting ? "face_wash" : "face_peek");
        for (var i = 0; i < 6; i++) clips.AddRange([Face.Clip("face_rest"), between, Face.Clip("face_rest")]);
        spaAnimtion.PlayList(clips);
    }

    /// <summary>A bubble pops: a small start, a smile, and the eyes stay shut.</summary>
    public void FeelPop()
    {
        StopRoutine(_feeling);
        Rest(Face.Wince);
        Hurry();
    }

    /// <summary>A face answers a tool at once; clips usually take half a second to take over.</summary>
    private void Hurry(float seconds = AnswerSeconds)
    {
        if (spaAnimtion.animator is { CurrentState: { } state } animator) animator.CrossFade(state.Name, seconds / state.Clip.Length);
    }

    /// <summary>An answer after which the person goes on as before.</summary>
    public void Play(QVAnimationData clip) => spaAnimtion.Play(clip);

    /// <inheritdoc cref="Play(QVAnimationData)"/>
    public void Play(string clip) => spaAnimtion.Play(Face.Clip(clip));

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Clear();
    }
}
