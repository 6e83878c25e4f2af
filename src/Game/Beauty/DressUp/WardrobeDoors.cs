using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>The doors of her wardrobe and of his. They open for whoever is dressed, once the player sees the room.</summary>
public sealed class WardrobeDoors : Component
{
    private const double ShutSeconds = 0.25, OpenSeconds = 0.6;

    /// <summary>Degrees by which a left door opens; a right one goes the other way.</summary>
    private const float Wide = 88;

    /// <summary>Left and right.</summary>
    [Setting] public List<SceneObject> hers = [];

    [Setting] public List<SceneObject> his = [];

    private List<SceneObject>? _waiting;
    private bool _isSeen;

    public void Shut()
    {
        _waiting = null;
        foreach (var door in hers.Concat(his)) Turn(door, 0, ShutSeconds, Ease.InQuad);
    }

    public void Open(bool isGirl)
    {
        _waiting = isGirl ? hers : his;
        if (_isSeen) Open();
    }

    /// <summary>The curtain before the scene is gone.</summary>
    public void BeSeen()
    {
        _isSeen = true;
        if (_waiting is not null) Open();
    }

    private void Open()
    {
        LumoAudio.PlaySound(GameAudioId._9pop_up_open_016);
        for (var i = 0; i < 2; i++) Turn(_waiting![i], i == 0 ? -Wide : Wide, OpenSeconds, Ease.OutBack);
    }

    /// <summary>The doors hang on spots that are turned as a shut door is.</summary>
    private static void Turn(SceneObject door, float degrees, double seconds, Ease ease) =>
        Tweens.RotateLocal(door, new Vector3(0, degrees, 0), seconds).With(ease);
}
