using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>Celebrates the new day, whose number then flies to the rosette on the desk. It closes by itself, and only so.</summary>
public sealed class LevelUpEffectPopup : LumoGenericPopupBase
{
    private const double SeenSeconds = 2, FlySeconds = 1;

    private (Vector3 Place, Vector3 Size, Color Shade) _atFirst;
    private bool _isShown;

    [Setting] public Image shade = null!;
    [Setting] public Text levelNum = null!;

    /// <summary>What flies away, with all that is on it.</summary>
    [Setting] public SceneObject heart = null!;

    [Setting] public SceneObject hidePos = null!;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;
    [Inject] public LevelUpUIUpdateSignal LevelUpUIUpdateSignal { get; set; } = null!;

    public override void OnFirstFrame()
    {
        _atFirst = (heart.Transform.LocalPosition, heart.Transform.LocalScale, shade.Color);
        base.OnFirstFrame();
    }

    protected override void ShowPopup()
    {
        (heart.Transform.LocalPosition, heart.Transform.LocalScale, shade.Color) = _atFirst;
        levelNum.Content = GameSaveModule.ScheduleData.ReachedDay.ToString(CultureInfo.InvariantCulture);
        base.ShowPopup();
    }

    protected override void OnShowFinished()
    {
        LumoAudio.PlaySound(GameAudioId.finish_mission_tap_photo_card_113);
        _isShown = true;
        if (Object.ActiveInHierarchy) StartRoutine(FlyAway());
    }

    /// <summary>Another modal may have covered it, which cuts the flight off.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (_isShown && IsOpen) StartRoutine(FlyAway());
    }

    private IEnumerator FlyAway()
    {
        // Whoever touches it doesn't have to wait.
        for (var shown = 0.0; shown < SeenSeconds && Input.Phase != PointerPhase.Pressed; shown += Time.Delta) yield return null;
        Tweens.Scale(heart, Vector3.Zero, FlySeconds).With(Ease.InQuad);
        Tweens.MoveLocal(heart, hidePos.Transform.LocalPosition, FlySeconds).With(Ease.InOutSine);
        Tweens.Fade(shade, 0, FlySeconds);
        yield return new WaitSeconds(FlySeconds);
        ClosePopup();
        LevelUpUIUpdateSignal.Dispatch();
    }

    protected override bool OnBackButtonPress() => true;
}
