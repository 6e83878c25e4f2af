using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>The rubber duck on the shelf: it dives there, and comes up in the foam on a face.</summary>
public sealed class SpaDuck : Component
{
    /// <summary>Until the foam has swollen.</summary>
    private const double WaitSeconds = 0.35;

    private const double DiveSeconds = 0.3;

    private bool _isAway;

    public void HopOn()
    {
        if (!_isAway) Tweens.Call(WaitSeconds, Dive, Object);
    }

    private void Dive()
    {
        if (_isAway || !SpaData.Instance.HaveSelectRole || !SpaData.CharacterControl.Duck.Sit()) return;
        _isAway = true;
        Get<Image>()!.Material = null;
        LumoAudio.PlaySound(GameAudioId.button_click_11);
        Tweens.Scale(Object, Vector3.Zero, DiveSeconds).With(Ease.InBack);
    }
}
