using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Somebody on the stage of a dressing room, with what belongs to them there.</summary>
internal sealed class DressedRole
{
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
        Tweens.RotateLocal(Person.Object, Vector3.Zero, seconds / 2);
        // Clips count sides from the person.
        var side = way[^1].Transform.Position.X < Place.Transform.Position.X ? "right" : "left";
        Play($"du_{side}_walk");
        Tweens.MoveAlong(Place, [Place.Transform.Position, .. way.Select(static p => p.Transform.Position)], seconds, curved: true)
            .With(Ease.InOutSine).OnComplete(() => Play($"du_{side}_back"));
    }

    private void Play(string clip) => Person.Animation.Play(AnimationConfig.Get((IsGirl ? "player01@" : "player02@") + clip));
}
