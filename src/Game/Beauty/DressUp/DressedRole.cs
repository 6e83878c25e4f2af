using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Somebody on the stage of a dressing room, with what belongs to them there.</summary>
internal sealed class DressedRole
{
    /// <summary>How far they turn to where they walk.</summary>
    private const float Aside = 70;

    private const double TurnSeconds = 0.2;

    private readonly SceneObject? _heart;

    public DressedRole(LumoRoleEntity person, RoleGender gender, SceneObject place)
    {
        (Person, IsGirl, Place, Clips) = (person, gender == RoleGender.Female, place, new DressupAnimationData(gender));
        Light = LumoLoad.Instantiate("light_cylinder", place, TransStayOption.Local);
        _heart = LumoLoad.Instantiate(IsGirl ? "headBubble_girl" : "headBubble_boy", place, TransStayOption.Local);
        Light?.SetActive(false);
    }

    public LumoRoleEntity Person { get; }

    public bool IsGirl { get; }

    /// <summary>They go where it goes, and it ends with the scene.</summary>
    public SceneObject Place { get; }

    public DressupAnimationData Clips { get; }

    public SceneObject? Light { get; }

    /// <summary>Hearts rise above the head.</summary>
    public void ShowHeart() => _heart?.Get<ParticleSystem>()?.Play();

    public void Walk(List<SceneObject> way, double seconds)
    {
        Light?.SetActive(false);
        PlayAtOnce([AnimationConfig.Get(IsGirl ? "player01@common_walk" : "player02@common_walk")]);
        Turn(way[^1].Transform.Position.X < Place.Transform.Position.X ? -Aside : Aside);
        Tweens.MoveAlong(Place, [Place.Transform.Position, .. way.Select(static p => p.Transform.Position)], seconds, curved: true)
            .With(Ease.InOutSine).OnComplete(Arrive);
    }

    /// <summary>The first clip doesn't begin softly: legs would slide, and a turn would be late.</summary>
    public void PlayAtOnce(List<QVAnimationData?> clips)
    {
        Person.Animation.CrossEnable = false;
        Person.Animation.PlayList(clips);
        Person.Animation.CrossEnable = true;
    }

    private void Arrive()
    {
        Turn(0);
        Person.Animation.SwitchAnimation();
    }

    private void Turn(float degrees)
    {
        Tweens.Cancel(Person.Object);
        Tweens.RotateLocal(Person.Object, new Vector3(0, degrees, 0), TurnSeconds).With(Ease.OutSine);
    }
}
