using Engine;
using Game.Shell;

namespace Game.Hub;

/// <summary>The designer at her desk and the couple that visits her.</summary>
public sealed class OfficePeople : Component
{
    /// <summary>Where they sit: objects of the room.</summary>
    [Setting] public SceneObject designerSpot = null!;

    [Setting] public SceneObject coupleSpot = null!;

    public void ShowDesigner() { }

    public void ShowCouple(TaskSystem job) { }

    public void HideCouple() { }

    /// <summary>The designer listens and talks instead of working.</summary>
    public void SetMeeting(bool isMeeting) { }
}
