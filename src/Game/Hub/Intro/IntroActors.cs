using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>
/// Who plays in the story: designer, couple, four bridesmaids, and the bouquet. All stand at the origin; their clips bring them to
/// their places.
/// </summary>
public sealed class IntroActors : GameView
{
    private static readonly List<string> MaidsDress = ["Bridemaids_dress_006_01", "bride_shoes_002_01"];

    /// <summary>The dress is mint; each friend has it in her own colour.</summary>
    private static readonly Color Mint = Color.Hex("#8FD8C1");
    private static readonly Color[] MaidsColors = [Color.Hex("#8CC4F0"), Color.Hex("#BFA2E8"), Mint, Color.Hex("#FBA0AC")];

    private const int Maids = 4;

    /// <summary>Carpets and pavements lie a little higher than lawns.</summary>
    private const float GroundHeight = 0.03f;

    /// <summary>A gown sweeps the ground: higher shadows would veil its hem.</summary>
    private const float BelowHem = 0.018f, BelowHemOnLawn = 0.004f;

    /// <summary>On the pale path a shadow as wide as usual would be a smudge around bare legs; a gown needs all of it.</summary>
    private static readonly Vector3 BelowLegs = new(0.92f, 1, 0.66f);

    /// <summary>Warm, as the path is; where the gown sweeps the lawn, that would be a brown stain.</summary>
    private static readonly Color Shade = Color.Hex("#7A4A48"), ShadeOnLawn = Color.Hex("#3F6A45");

    /// <summary>They stand on the lawn, on the path, or on both.</summary>
    private const float StrengthOfGuests = 0.2f;

    /// <summary>Of a gown's: green on green is hardly seen, and white on the pale path needs little.</summary>
    private const float StrengthOnLawn = 0.5f, StrengthOnPath = 0.23f;

    [Setting] public AnimationPlayer flower = null!;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;

    private readonly List<LumoRoleEntity> _maids = [];
    private LumoRoleEntity? _designer, _bride, _groom;

    public void Create()
    {
        _designer = Prepare(CoupleControl.CreateOtherRole(GameRoleID.Designer02, Object), "intro_designer_animator");
        var bride = GameDataFactory.createIntroBrideGameRoleDb();
        _bride = Prepare(CoupleControl.CreateRoleEntity(bride, Object, isBasicDress: false), "intro_girl_animator", wearsGown: true);
        // Only the flowers in her hair: seen from the side, before a garden, clear tulle hangs in the air behind her.
        _bride?.Dress.GetRenderer("Veil")?.Material?.Color = Color.White.WithAlpha(0);
        _groom = Prepare(CoupleControl.CreateRoleEntity(GameDataFactory.createIntroGroomGameRoleDb(), Object, isBasicDress: false), "intro_boy_animator");
        if (_bride is not null && _groom is not null) MeetingLips.Between(_bride, _groom);
        _maids.AddRange(CoupleControl.CreateFriends(GameRoleID.Bridesmaid, Maids, bride, Object, MaidsDress));
        foreach (var (i, maid) in _maids.Index())
        {
            Prepare(maid, $"intro_maids_animator_{i + 1}");
            var color = MaidsColors[i];
            if (maid.Dress.GetRenderer("Dress")?.Material is { } cloth) cloth.Color = new Color(color.R / Mint.R, color.G / Mint.G, color.B / Mint.B);
        }
    }

    private static LumoRoleEntity? Prepare(LumoRoleEntity? person, string controller, bool wearsGown = false)
    {
        person?.Animation.SetAnimatorController(controller);
        if (person?.Shadow is not { } shadow) return person;
        shadow.EnableFollowFreezeY(wearsGown ? BelowHem : GroundHeight);
        shadow.ShadowMaterial?.Color = wearsGown ? Shade : LumoRoleShadow.Neutral;
        shadow.ShadowStrength = wearsGown ? StrengthOnPath : StrengthOfGuests;
        if (!wearsGown) shadow.ShadowSize = BelowLegs;
        return person;
    }

    /// <summary>The couple marry on the pale path; for her bouquet the bride steps on to the lawn.</summary>
    public void StepOnLawn()
    {
        if (_bride?.Shadow is not { } shadow) return;
        shadow.EnableFollowFreezeY(BelowHemOnLawn);
        shadow.ShadowMaterial?.Color = ShadeOnLawn;
        shadow.ShadowStrength = StrengthOnLawn;
    }

    /// <summary>A year later she runs her office, and wears what she is met in there.</summary>
    public void DressDesignerForWork()
    {
        if (Prepare(CoupleControl.CreateOtherRole(GameRoleID.Designer, Object), "intro_designer_animator") is not { } atWork) return;
        if (_designer is not null) SceneObject.Destroy(_designer.Object);
        _designer = atWork;
    }

    /// <summary>Gives the clip's length, by which the story goes on.</summary>
    public float PlayDesigner(string clip)
    {
        if (_designer is null) return 0;
        _designer.Animation.Play(clip);
        return _designer.Animation.CurPlayingClip is { } playing && playing.Name == clip ? playing.Length : 0;
    }

    public void PlayBride(string clip) => Play(_bride, clip);

    public void PlayGroom(string clip) => Play(_groom, clip);

    private static void Play(LumoRoleEntity? person, string clip)
    {
        person?.Object.SetActive(true);
        person?.Animation.Play(clip);
    }

    /// <summary>Just married, they greet everybody as on a wedding's stage.</summary>
    public void PresentCouple()
    {
        _bride?.Animation.Play(AnimationConfig.Get("player01@newlyweds"));
        _groom?.Animation.Play(AnimationConfig.Get("player02@newlyweds"));
    }

    public void HideCouple()
    {
        _bride?.Object.SetActive(false);
        _groom?.Object.SetActive(false);
    }

    public void PlayMaids(string clip)
    {
        foreach (var maid in _maids) maid.Animation.Play(clip);
    }

    public void RemoveMaids()
    {
        foreach (var maid in _maids) SceneObject.Destroy(maid.Object);
        _maids.Clear();
    }

    public void PlayFlower(string clip)
    {
        flower.Object.SetActive(true);
        flower.Play(clip);
    }

    public void HideFlower() => flower.Object.SetActive(false);
}
