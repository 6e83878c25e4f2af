/*
 * Slides four pieces of the room sideways to the anchors that belong to the chosen gender, with
 * the wardrobe doors shut before and opened after. OnRoleClick runs from the signal or a direct
 * call and keeps its routine in _move. MoveBg does the steps in time, and Slide moves a single
 * piece. Pieces, anchors and doors must be set before the first click.
 */
using System.Collections;
using Engine;
using Game.Jobs;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>Slides the dressing room's pieces, so that the wardrobe of whoever is dressed stands open behind them.</summary>
public sealed class DressupBgControl : GameView
{
    private const double Delay = 0.3;

    [Setting] public SceneObject _bgFrontLeft = null!;
    [Setting] public SceneObject _bgFrontRight = null!;
    [Setting] public SceneObject _bgMiddleWall = null!;

    /// <summary>Never moves.</summary>
    [Setting] public SceneObject _bgFloor = null!;
    [Setting] public SceneObject _bgBackWall = null!;

    [Setting] public SceneObject _anchorLeft = null!;
    [Setting] public SceneObject _anchorLeft_Hide = null!;
    [Setting] public SceneObject _anchorRight = null!;
    [Setting] public SceneObject _anchorRight_Hide = null!;
    [Setting] public SceneObject _anchorMiddle_Right = null!;
    [Setting] public SceneObject _anchorMiddle_Left = null!;
    [Setting] public SceneObject _anchorBack_Right = null!;
    [Setting] public SceneObject _anchorBack_Left = null!;

    [Setting] public double _time = 0.5;

    /// <summary>Open doors would cut through the curtains, so they are shut while the wall slides.</summary>
    [Setting] public WardrobeDoors doors = null!;

    [Inject] public GameDressupOnRoleClickSignal OnRoleClickSignal { get; set; } = null!;

    private RoutineHandle? _move;

    protected override void AddListeners() => Listen(OnRoleClickSignal, OnRoleClick);

    public void OnRoleClick(RoleGender gender)
    {
        // MoveBg knows only girl or not, so None would be taken for the boy.
        if (gender == RoleGender.None) return;
        // A click during a slide ends the earlier routine, which would otherwise open the wrong
        // doors while the wall still moves.
        StopRoutine(_move);
        _move = StartRoutine(MoveBg(gender == RoleGender.Female));
    }

    private IEnumerator MoveBg(bool isGirl)
    {
        doors.Shut();
        // With the default _time, pieces start at 0.3 s and doors open at 0.8 s.
        yield return new WaitSeconds(Delay);
        Slide(_bgFrontLeft, isGirl ? _anchorLeft_Hide : _anchorLeft);
        Slide(_bgFrontRight, isGirl ? _anchorRight : _anchorRight_Hide);
        Slide(_bgMiddleWall, isGirl ? _anchorMiddle_Left : _anchorMiddle_Right);
        Slide(_bgBackWall, isGirl ? _anchorBack_Left : _anchorBack_Right);
        yield return new WaitSeconds(_time);
        doors.Open(isGirl);
    }

    /// <summary>
    /// Only X is taken, as a local value, so a piece meets its anchor only if their parents agree
    /// along that axis.
    /// </summary>
    private void Slide(SceneObject piece, SceneObject anchor) =>
        Tweens.MoveLocalX(piece, anchor.Transform.LocalPosition.X, _time).With(Ease.InOutQuad);
}
