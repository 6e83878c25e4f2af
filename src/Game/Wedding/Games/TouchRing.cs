using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Answers a touch on people with a ring that opens and fades: among so many faces, confetti would lie on one like a spot.</summary>
public sealed class TouchRing : GameView
{
    private const float Size = 150, Smallest = 0.35f;
    private const double Seconds = 0.4;

    [Inject] public UpEventSignal UpEventSignal { get; set; } = null!;

    protected override void AddListeners() => Listen(UpEventSignal, Answer);

    private void Answer(FingerGesture finger)
    {
        if (EventSystem.ElementAt(finger.Position) is not null) return;
        TouchConfetti.LeaveOut();
        var ring = Ui.Picture(Object, "guide-ring", 0, 0, Size, Size);
        ring.Transform.Position = InterfaceSpace.ToWorld(finger.Position);
        ring.Transform.LocalScale = new Vector3(Smallest);
        Tweens.Scale(ring.Object, Vector3.One, Seconds).With(Ease.OutQuad).IgnoringTimeScale();
        Tweens.Fade(ring, 0, Seconds).IgnoringTimeScale().OnComplete(() => SceneObject.Destroy(ring.Object));
        LumoAudio.PlaySound("sound_effect/popup");
    }
}
