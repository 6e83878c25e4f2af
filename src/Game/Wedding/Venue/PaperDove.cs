using System.Collections;
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>One of the two paper doves on the wedding's arch, who kiss before the couple does.</summary>
public sealed class PaperDove : Component
{
    private const float Lean = 12, Hop = 0.04f;

    public static PaperDove? Create(string model, SceneObject place) => LumoLoad.Instantiate(model, place)?.Add<PaperDove>();

    /// <summary>A routine: the beaks touch, and both are so happy that they jump.</summary>
    public IEnumerator Kiss()
    {
        Tweens.RotateLocal(Object, new Vector3(Lean, 0, 0), 0.15).With(Ease.InSine);
        yield return new WaitSeconds(0.35);
        Tweens.RotateLocal(Object, Vector3.Zero, 0.3).With(Ease.OutBack);
        yield return new WaitSeconds(0.2);
        Tweens.MoveLocalY(Object, Hop, 0.1).With(Ease.OutQuad).PingPong(4);
    }
}
