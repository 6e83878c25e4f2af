using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>How scenes let people stand somewhere.</summary>
public static class PeopleOnPlaces
{
    /// <summary>
    /// Borrows somebody, and lets them stand on a place and move there. When the component's object goes, or the loan is disposed, they are
    /// given back as they were. Asking again only moves them.
    /// </summary>
    /// <param name="owner">The scene's manager, or the part of the scene that needs them.</param>
    /// <param name="person">None: nothing happens.</param>
    /// <param name="place">They stand at its origin.</param>
    /// <param name="clips">What they do there, until the scene plays something else.</param>
    public static LumoRoleLoan? Place(this Component owner, LumoRoleEntity? person, SceneObject place, ISceneAnimationData? clips = null)
    {
        if (person is null) return null;
        var loan = owner.Object.GetOrAdd<LumoRoleLoans>().Place(person, place);
        if (clips is null) return loan;
        (person.Animation.SceneAnimData, person.Animation.AutoSwitchEnable) = (clips, true);
        person.Animation.SwitchAnimation();
        return loan;
    }

    /// <inheritdoc cref="Place(Component, LumoRoleEntity?, SceneObject, ISceneAnimationData?)"/>
    /// <param name="clip">Again and again, such as "player01@common_standby".</param>
    public static LumoRoleLoan? Place(this Component owner, LumoRoleEntity? person, SceneObject place, string clip) =>
        owner.Place(person, place, new QVSceneAnimationData(AnimationConfig.Get(clip)));

    /// <summary>Gives back everybody whom the component's object has borrowed.</summary>
    public static void GiveBackPeople(this Component owner) => owner.Get<LumoRoleLoans>()?.GiveBack();
}
