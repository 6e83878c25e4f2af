using System.Numerics;
using Engine;
using Game.Shell;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The designer at her desk and the couple that visits her. All of them move by themselves.</summary>
public sealed class OfficePeople : GameView
{
    private static readonly string[] Working = ["designer@standby02", "designer@pose02", "designer@pose03"];
    private static readonly string[] Talking = ["designer@response", "designer@talk01", "designer@talk02"];

    /// <summary>Where they sit: objects of the room.</summary>
    [Setting] public SceneObject designerSpot = null!;

    [Setting] public SceneObject coupleSpot = null!;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;

    private LumoRoleEntity _designer = null!;
    private bool _isMeeting;
    private Tween? _leaving;
    private int _calmClips = 2;

    public void ShowDesigner()
    {
        _designer = LumoRoleEntity.Create("designer", "Designer", designerSpot);
        _designer.Dress.SetDress(LumoAssetConfigHolder.Instance.items.FindAll(static i => i.wardrobe == "designer").Select(static i => i.id));
        _designer.Animation.Next = NextOfDesigner;
        _designer.Animation.Play("designer@standby01");
    }

    /// <summary>Two calm clips, then one where something happens.</summary>
    private string NextOfDesigner()
    {
        if (--_calmClips > 0) return "designer@standby01";
        _calmClips = 3;
        return Pick.One(_isMeeting ? Talking : Working);
    }

    public void ShowCouple(TaskSystem job)
    {
        var (girl, boy) = CoupleControl.GetOrCreateCouple(job, coupleSpot, isBasicDress: true);
        Seat(girl, new(0.23f, -0.163f, 0.875f), -172, "client01@standby", "client01@look");
        Seat(boy, new(-0.27f, -0.143f, 0.875f), 172, "client@man_standby", "client@man_talk");
    }

    private static void Seat(LumoRoleEntity person, Vector3 place, float turn, string standby, string pose)
    {
        person.Object.SetActive(true);
        person.Transform.LocalPosition = place;
        person.Transform.LocalEuler = new(0, turn, 0);
        person.Transform.LocalScale = new(1.2f);
        var calm = 2;
        person.Animation.Next = () =>
        {
            if (--calm > 0) return standby;
            calm = 3;
            return pose;
        };
        person.Animation.Play(standby);
    }

    /// <summary>The designer listens and talks instead of working. The camera then looks from her place, so she leaves the picture.</summary>
    public void SetMeeting(bool isMeeting, double seenFor = 0)
    {
        _isMeeting = isMeeting;
        _leaving?.Cancel();
        _leaving = null;
        if (!isMeeting) _designer.Object.SetActive(true);
        else if (seenFor > 0) _leaving = Tweens.Call(seenFor, () => _designer.Object.SetActive(false), this);
        else _designer.Object.SetActive(false);
    }
}
