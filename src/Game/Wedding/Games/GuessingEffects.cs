using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>What flies about in the cake smash.</summary>
internal static class GuessingEffects
{
    /// <summary>
    /// Where the near camera sees a head that a slice has thrown back, to both sides. Before the faces cream would cover their eyes, closer behind
    /// them it would stick out of their hair.
    /// </summary>
    private const float HeadX = 0.56f, HeadY = 1.47f, BehindHair = 1.12f;

    /// <summary>From the effect's beginning until the cake arrives.</summary>
    private const double Flight = 0.945;

    public static void Register()
    {
        // Named after the winner: the cream splashes on the other side.
        Recipes.Register("guessing_effect_left", static () => MakeSplash("guessing_effect_left", HeadX));
        Recipes.Register("guessing_effect_right", static () => MakeSplash("guessing_effect_right", -HeadX));
        Recipes.Register("guessing_draw_effect", MakeHearts);
    }

    private static SceneObject MakeSplash(string name, float x)
    {
        var root = new SceneObject(name);
        var cream = Ceremony.AddPapers(root, "cream", new Vector3(x, HeadY, BehindHair), new EmitterSettings
        {
            Shape = EmitterShape.Ring,
            Reach = new Vector3(0.21f, 0.23f, 0),
            Duration = 0.1f,
            Burst = 34,
            Life = (0.45f, 0.7f),
            Size = (0.05f, 0.13f),
            Speed = (1.1f, 3.2f),
            Gravity = new Vector3(0, -5, 0),
            Turn = (-180, 180),
            Colors = [Color.Hex("#FFFFFF"), Color.Hex("#FFF3DF"), Color.Hex("#F7CB86"), Color.Hex("#EDB366")],
            SizeOverAge = new((0, 0.6f), (0.1f, 1), (0.55f, 1), (1, 0)),
        });
        return root.Add<LaterParticles>(l => (l.particles, l.delay) = (cream, Flight)).Object;
    }

    /// <summary>They rise behind the two while they feed each other: before them they would stick to their faces.</summary>
    private static SceneObject MakeHearts()
    {
        var root = new SceneObject("guessing_draw_effect");
        var hearts = Ceremony.AddPapers(root, "hearts", new Vector3(0, 1.5f, 1.15f), new EmitterSettings
        {
            Shape = EmitterShape.Ball,
            Reach = new Vector3(0.3f, 0.1f, 0.05f),
            Duration = 5,
            Rate = 7,
            Life = (1.6f, 2.4f),
            Size = (0.07f, 0.14f),
            Speed = (0.05f, 0.2f),
            Gravity = new Vector3(0, 0.3f, 0),
            Turn = (-14, 14),
            Colors = [Color.Hex("#F0789F"), Color.Hex("#F9A9C0"), Color.Hex("#FFFFFF")],
            SizeOverAge = new((0, 0), (0.12f, 1), (1, 0.8f)),
        });
        return root.Add<LaterParticles>(l => l.particles = hearts).Object;
    }
}
