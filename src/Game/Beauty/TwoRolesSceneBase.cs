using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Base of the scenes where two people get ready, one after the other: whoever the started task is for comes first.</summary>
public abstract class TwoRolesSceneBase : GameGenericSceneBase
{
    /// <summary>Whose turn it is.</summary>
    protected RoleGender _curRoleGender { get; set; }

    /// <summary>They are changing over; until then nobody else can be called.</summary>
    protected bool _isAutoWorking { get; set; }

    private bool _isWatching;
    private EarlyTouch? _touch;

    protected static RoleGender GenderOf(TaskItem? started)
    {
        switch (started?.TaskType)
        {
            case null or TaskType.BeautyArtist or TaskType.Bridesmaids or TaskType.BridalSaloon: return RoleGender.Female;
            case TaskType.BeautyArtist_boy or TaskType.BestMan or TaskType.GroomSaloon: return RoleGender.Male;
            default:
                Log.Debug("current task is wrong!!!");
                return RoleGender.Female;
        }
    }

    protected override bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
    {
        if (pButtonName is not ("girl" or "boy")) return base.OnButtonClickWithButtonName(button, pButtonName);
        OnRoleClick(pButtonName == "girl" ? RoleGender.Female : RoleGender.Male);
        return true;
    }

    protected void OnRoleClick(RoleGender gender)
    {
        if (gender == _curRoleGender) return;
        if (_isAutoWorking)
        {
            Log.Debug("Busy with another change, please tap later!");
            return;
        }
        ChangeTo(gender);
    }

    /// <summary>Somebody comes to the front. What is touched until their panel stands is answered by that.</summary>
    protected void ExpectPanel() => _touch = new EarlyTouch(this);

    /// <summary>Lets their panel come, while touch is blocked.</summary>
    protected IEnumerator Show(IEnumerator panel)
    {
        yield return StartRoutine(panel);
        _touch?.Answer();
        _touch = null;
    }

    public override void OnFrame() => _touch?.Look();

    /// <summary>Whoever gets ready follows with the eyes what a finger brings to them. For each frame.</summary>
    /// <param name="person">Whose turn it is.</param>
    /// <param name="isComing">Something hangs on the finger.</param>
    /// <param name="distance">How far before the person it seems to be, in metres.</param>
    protected void Watch(LumoRoleEntity? person, bool isComing, float distance)
    {
        if (person is null || !isComing && !_isWatching) return;
        person.Object.GetOrAdd<Gaze>().Target = isComing ? LumoRay.GetWorldPosByZ(new Vector3(Input.Pointer, 0), person.Transform.Position.Z + distance) : null;
        _isWatching = isComing;
    }

    /// <summary>Somebody else's turn begins.</summary>
    protected abstract void ChangeTo(RoleGender gender);
}
