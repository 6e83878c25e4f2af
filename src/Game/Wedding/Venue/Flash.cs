using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The photographers' lamp: in the evening, too, it shows faces as bright and warm as by day. Only photographs see it.</summary>
internal static class Flash
{
    private static readonly LightSettings Light = new(
        Vector3.Normalize(new Vector3(-0.35f, 0.7f, 1.2f)), new Vector3(0.72f, 0.62f, 0.52f), new Vector3(0.47f, 0.41f, 0.42f), new Vector3(0.43f, 0.33f, 0.32f));

    /// <param name="shoot">Draws people.</param>
    public static Texture On(Func<Texture> shoot)
    {
        var lamp = new SceneObject("Flash");
        lamp.Add<SceneLight>(static l => l.Settings = Light);
        var stages = SceneObject.FindAll<EveningStage>();
        stages.ForEach(static s => s.Brighten());
        try
        {
            return shoot();
        }
        finally
        {
            stages.ForEach(static s => s.Darken());
            SceneObject.DestroyNow(lamp);
        }
    }
}
