using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// What a list of choices presents as new at its first visit: everything that carries a later day than the first. The player's record
/// remembers it for good.
/// </summary>
internal sealed class LevelReleases(GameSaveModule saves)
{
    private const float UnitsPerSecond = 1800;

    private readonly List<DancerButtonState> _fresh = [];

    /// <summary>For each button, in the order of the list, once it knows its lock.</summary>
    public void Check(DancerButtonState button, LumoLockableItemData state)
    {
        if (state.level == 1 || state.lockType != LumoLockType.Level || button.IsLocked) return;
        if (saves.AchievementData.buttonLevelData.Contains(button.FlurryKey)) return;
        button.ShowLevelLabel();
        _fresh.Add(button);
    }

    /// <summary>A routine: runs along the list to the last new one, then all of them open at once. Whoever starts it blocks touch meanwhile.</summary>
    /// <param name="scroll">The list.</param>
    /// <param name="rest">Where the last one comes to rest, if the list is long enough.</param>
    public IEnumerator Present(ScrollView scroll, SceneObject rest)
    {
        if (_fresh.Count == 0) yield break;
        var (content, window) = (scroll.Content!, scroll.Window!.Rect!.Size.X);
        // The whole button is to be seen, not only its badge.
        var last = _fresh[^1].GetInParents<LumoUINormalButton>()?.Transform ?? _fresh[^1].Transform;
        var way = content.Transform.ToLocal(last.Position).X - content.Transform.ToLocal(rest.Transform.Position).X;
        if (way > 0)
        {
            var target = Math.Max(Math.Min(0, window - content.Rect!.Size.X), content.Rect.AnchoredPosition.X - way);
            scroll.Enabled = false;
            Tweens.MoveAnchored(content, content.Rect.AnchoredPosition with { X = target }, way / UnitsPerSecond).With(Ease.InOutSine);
            yield return new WaitSeconds(way / UnitsPerSecond + 0.1);
            scroll.Enabled = true;
        }
        foreach (var button in _fresh)
        {
            button.PlayLevelReleaseEffct();
            saves.AchievementData.buttonLevelData.AddItem(button.FlurryKey);
        }
        LumoAudio.PlaySound(LumoAudioID.Button_Click_07);
        saves.SaveState();
    }
}
