using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>The rubber duck on the shelf: it hops onto a face full of foam, rides there, and slides off with the first water.</summary>
public sealed class SpaDuck : Component
{
    private const double HopSeconds = 0.55, SlideSeconds = 0.9;

    /// <summary>Until a head that has looked after the tool holds still again.</summary>
    private const double StillSeconds = 0.7;

    /// <summary>The forehead, on the head's texture; and how far above it the duck's middle is, in layout units.</summary>
    private static readonly Vector2 Seat = new(0.46f, 0.77f);
    private const float Height = 26, RidingSize = 1.05f;

    /// <summary>Carries it, over everything on the shelf.</summary>
    [Setting] public SceneObject above = null!;

    [Setting] public Image body = null!;

    /// <summary>On hair and skin below it while it rides.</summary>
    [Setting] public SceneObject shadow = null!;

    /// <summary>Lumps before its belly while it rides: it sits in the foam, not on it.</summary>
    [Setting] public SceneObject foam = null!;

    private bool _rides;

    public void HopOn()
    {
        if (!_rides) Tweens.Call(StillSeconds, Hop, Object);
    }

    private void Hop()
    {
        if (_rides || SpaData.CharacterControl.OnScreen(Seat) is not { } seat) return;
        _rides = true;
        body.Material = null;
        Transform.SetParent(above.Transform);
        var (from, to) = (Transform.Position, InterfaceSpace.ToWorld(seat) + new Vector3(0, Height * InterfaceSpace.Scale, 0));
        // Round the face: eyes stay in sight.
        Tweens.MoveCurved(Object, from + new Vector3(2.2f, 2.5f, 0), to + new Vector3(4.4f, 2.2f, 0), to, HopSeconds).OnComplete(Land);
        Tweens.Scale(Object, new Vector3(RidingSize), HopSeconds);
    }

    private void Land()
    {
        LumoAudio.PlaySound(GameAudioId.button_click_11);
        FaceSticker.Stick(Object, SpaData.CharacterControl);
        shadow.SetActive(true);
        foam.SetActive(true);
        Transform.LocalScale = new Vector3(RidingSize * 1.25f, RidingSize * 0.75f, 1);
        Tweens.Scale(Object, new Vector3(RidingSize), 0.7).With(Ease.OutElastic);
        Transform.LocalEuler = new Vector3(0, 0, 5);
        Tweens.RotateLocal(Object, new Vector3(0, 0, -5), 0.8).With(Ease.InOutSine).PingPong();
    }

    /// <summary>Whee!</summary>
    public void SlideOff()
    {
        Tweens.Cancel(Object);
        if (!_rides) return;
        _rides = false;
        FaceSticker.Loosen(Object);
        shadow.SetActive(false);
        foam.SetActive(false);
        var side = Transform.Position + new Vector3(2.7f, -2.4f, 0);
        Tweens.MoveCurved(Object, Transform.Position + new Vector3(2.4f, 0, 0), side, side + new Vector3(0.6f, -7, 0), SlideSeconds).With(Ease.InQuad);
        Tweens.RotateLocal(Object, new Vector3(0, 0, -100), SlideSeconds);
    }
}
