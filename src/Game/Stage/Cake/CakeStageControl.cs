using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>The plate that a cake stands on. It has the form of the lowest tier.</summary>
public sealed class CakeStageControl : Component
{
    private static readonly float[] Turns = [0, 12.38f, 44.53f, 102];

    public static CakeStageControl Create(SceneObject parent) =>
        SceneObject.Instantiate(Resources.Load<SceneObject>("cakes/cake_stage")!, parent).GetOrAdd<CakeStageControl>();

    /// <param name="shape">Of the lowest tier, from 1; nothing happens for one that has no plate.</param>
    public void SetStage(int shape)
    {
        if (shape < 1 || shape > Turns.Length) return;
        if (Object.GetInChildren<Renderer>() is { } renderer && Resources.Load<Texture>($"cakes/cake_stage_0{shape}") is { } plate)
            renderer.Material!.Texture = plate;
        Transform.LocalEuler = new Vector3(-90, Turns[shape - 1], 0);
    }
}
