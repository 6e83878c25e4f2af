using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The chosen place with its guests: a ceremony by day, later a dance floor by night. Since the stage is exchanged, nobody hangs below it:
/// people and things stand on <see cref="places"/>, which take the poses of the stage's spots of the same name.
/// </summary>
public sealed class WeddingVenue : Component
{
    /// <summary>The stage and who sits around it.</summary>
    [Setting] public SceneObject m_SceneRoot = null!;

    [Setting] public SceneObject places = null!;

    /// <summary>The camera's pose at rest.</summary>
    [Setting] public SceneObject view = null!;

    private Animator? _guests;

    /// <param name="number">Of the venue; 1 for one that doesn't exist.</param>
    /// <param name="isNight">With the dance floor.</param>
    public void Load(int number, bool isNight = false)
    {
        for (var i = m_SceneRoot.ChildCount - 1; i >= 0; i--) SceneObject.DestroyNow(m_SceneRoot.Child(i));
        var end = (number is >= 1 and <= 3 ? number : 1).Padded(3);
        var stage = LumoLoad.Instantiate($"stage/{(isNight ? "dance" : "stage")}_{end}", m_SceneRoot, TransStayOption.Local);
        SeatGuests($"stage/{(isNight ? "party" : "viewer")}_{end}");
        if (stage is null) return;
        for (var i = 0; i < places.ChildCount; i++) Follow(places.Child(i), stage.FindBelow(places.Child(i).Name));
        Follow(view, stage.FindBelow("camera main"));
    }

    private static void Follow(SceneObject place, SceneObject? spot)
    {
        // By night nobody needs a column for the bouquet.
        if (spot is not null) (place.Transform.Position, place.Transform.Rotation) = (spot.Transform.Position, spot.Transform.Rotation);
    }

    private void SeatGuests(string path)
    {
        _guests = null;
        if (LumoLoad.Instantiate(path, m_SceneRoot, TransStayOption.Local) is not { } guests) return;
        var clips = new AnimationController();
        foreach (var clip in Resources.LoadAll<AnimationClip>(path)) clips.Add(clip);
        _guests = guests.Add<Animator>(a => (a.Controller, a.DefaultState) = (clips, "sway"));
        _guests.ClipEnded += _ => _guests?.CrossFade("sway", 0.1f);
    }

    /// <summary>The guests cheer, and go on watching.</summary>
    public void Cheer() => _guests?.CrossFade("cheer", 0.02f);
}
