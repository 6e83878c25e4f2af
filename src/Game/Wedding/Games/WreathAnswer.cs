using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>What shows where a wreath was touched: the goal lights up in a shower of coloured paper, or the wreath drops out of the picture.</summary>
public sealed class WreathAnswer : Component
{
    /// <summary>From the sky until nothing of it is left above the lower edge.</summary>
    private const float Depth = 900;

    /// <summary>Soon the camera comes near, and there would be paper on faces.</summary>
    private const float ShowerSeconds = 0.8f;

    [Setting] public Image picture = null!;

    /// <summary>It was touched in time.</summary>
    [Setting] public bool isHit;

    public override void OnFirstFrame() => picture.Object.SetActive(false);

    public void Play(Vector3 place)
    {
        var shown = picture.Object;
        Tweens.Cancel(shown);
        Transform.LocalPosition = place;
        (shown.Transform.LocalPosition, shown.Transform.LocalEuler, shown.Transform.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
        picture.Color = Color.White;
        shown.SetActive(true);
        if (isHit)
        {
            Ui.Place(Object, "Confetti", 0, 0, 0, 0).Add<ConfettiBurst>(static c => c.seconds = ShowerSeconds);
            Tweens.Scale(shown, new Vector3(1.25f), 0.35).With(Ease.OutBack);
            Tweens.Fade(picture, 0, 0.4).After(0.3);
        }
        else
        {
            Tweens.MoveLocalY(shown, -Depth, 0.8).With(Ease.InBack).OnComplete(() => shown.SetActive(false));
            Tweens.RotateLocal(shown, new Vector3(0, 0, 100), 0.8).With(Ease.InSine);
        }
    }
}
