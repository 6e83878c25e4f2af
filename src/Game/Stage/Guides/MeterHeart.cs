using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>The end of a bar: its heart turns red when the bar is full, and beats once.</summary>
public sealed class MeterHeart : Component
{
    private const float Beat = 1.3f;
    private const double BeatSeconds = 0.16;

    /// <summary>What fills.</summary>
    [Setting] public Image content = null!;
    [Setting] public SceneObject red = null!;

    public override void OnFrame()
    {
        var isFull = content.FillAmount >= 1;
        if (isFull == red.ActiveSelf) return;
        red.SetActive(isFull);
        Tweens.Cancel(Object);
        Transform.LocalScale = Vector3.One;
        if (isFull) Tweens.Scale(Object, new Vector3(Beat), BeatSeconds).With(Ease.OutQuad).PingPong(2);
    }
}
