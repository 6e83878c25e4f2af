using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>Hands over what was won since the last time, in the next quiet moment at the desk: it shines, then flies to its place.</summary>
public sealed class MedalCeremony : GameView
{
    /// <summary>More than these at once come from a save of before; the others wait in their places.</summary>
    private const int Most = 4;

    private const float Apart = 190, Width = 168, Height = 184;

    /// <summary>Over the designer's head.</summary>
    private const float Above = 232;

    /// <summary>Of one beside the middle: they hang in a bow around her, below the score of narrow screens.</summary>
    private const float Lower = 62;

    private const double Quiet = 0.8, Seen = 1.3, Way = 0.7;

    private readonly List<SceneObject> _medals = [];
    private double _quiet;

    /// <summary>The button behind which all medals are.</summary>
    [Setting] public SceneObject place = null!;

    /// <summary>A wedding's result lies here, and hides the desk with whatever happens on it.</summary>
    [Setting] public SceneObject results = null!;

    /// <summary>The designer looks at what she has won.</summary>
    [Setting] public OfficePeople people = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;

    public bool IsShowing => _medals.Count > 0;

    private bool IsAtDesk => MapSceneData.CurMeetingState == MeetingState.Start;

    public override void OnFrame()
    {
        var isQuiet = !IsShowing && IsAtDesk && LumoMainController.Instance.TouchEnable && !LumoMainController.isPopupShowing && results.ChildCount == 0;
        // Nothing is won while it stays quiet, so one look is enough.
        var hadLooked = _quiet >= Quiet;
        _quiet = isQuiet ? _quiet + Time.Delta : 0;
        if (!hadLooked && _quiet >= Quiet) HandOver();
    }

    /// <summary>At once, without waiting for a quiet moment.</summary>
    /// <returns>Whether there are any; those that are won while others show come after them.</returns>
    public bool HandOver()
    {
        if (IsShowing || !IsAtDesk || LocalGames.TakeNewMedals(GameCenterData.Medals.SelectMany(static m => m)) is not { Count: > 0 } won) return false;
        StartRoutine(HandOver([.. won.TakeLast(Most)]));
        return true;
    }

    private IEnumerator HandOver(List<string> won)
    {
        LumoAudio.PlaySound(GameAudioId.achieve_one_achievement);
        try
        {
            foreach (var name in won) _medals.Add(Show(name, (_medals.Count - (won.Count - 1) / 2f) * Apart));
            yield return Watch(_medals[^1], Seen);
            foreach (var medal in _medals)
            {
                Tweens.Move(medal, place.Transform.Position, Way).With(Ease.InOutSine);
                Tweens.Scale(medal, new Vector3(0.4f), Way).With(Ease.InSine);
            }
            yield return Watch(_medals[^1], Way);
        }
        finally
        {
            _medals.ForEach(SceneObject.Destroy);
            _medals.Clear();
        }
        LumoAudio.PlaySound(GameAudioId.button_click_03);
        Tweens.Scale(place, new Vector3(1.2f), 0.12).With(Ease.OutSine).OnComplete(() => Tweens.Scale(place, Vector3.One, 0.3).With(Ease.OutBack));
    }

    private IEnumerator Watch(SceneObject medal, double seconds)
    {
        for (var left = seconds; left > 0; left -= Time.Delta)
        {
            people.LookAt(InterfaceSpace.ToScreen(medal.Transform.Position));
            yield return null;
        }
    }

    private SceneObject Show(string name, float x)
    {
        var medal = Ui.Picture(Object, $"medal/{name}", x, Above - Lower * x * x / (Apart * Apart), Width, Height).Object;
        medal.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(medal, Vector3.One, 0.6).With(Ease.OutBack);
        LumoLoad.Instantiate(StickerBurst.TemplatePath, medal, TransStayOption.Local);
        return medal;
    }
}
