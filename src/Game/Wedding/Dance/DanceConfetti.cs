using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Coloured paper from both sides of the dance floor, for the end of a dance.</summary>
public sealed class DanceConfetti : Component
{
    /// <summary>Behind everybody who dances: it comes up over their heads, and not before their faces.</summary>
    private static readonly Vector3 Side = new(1.5f, 0.6f, -1.7f);

    [Setting] public List<ParticleSystem> cannons = [];

    /// <param name="floor">Where bride and groom stand.</param>
    public static DanceConfetti Make(SceneObject floor)
    {
        var confetti = new SceneObject("Confetti", floor);
        return confetti.Add<DanceConfetti>(c => c.cannons = [AddCannon(confetti, Side with { X = -Side.X }), AddCannon(confetti, Side)]);
    }

    private static ParticleSystem AddCannon(SceneObject parent, Vector3 place)
    {
        var cannon = Ceremony.AddPapers(parent, "confetti", place, new EmitterSettings
        {
            Shape = EmitterShape.Cone,
            Angle = 22,
            Burst = 90,
            Duration = 1,
            Life = (4, 5.5f),
            Size = (0.07f, 0.12f),
            Speed = (3.6f, 6),
            Gravity = new Vector3(0, 0, -1.5f),
            Drag = 1.3f,
            Spin = (-300, 300),
            Colors = [Color.Hex("#F0789F"), Color.Hex("#FFCB5C"), Color.Hex("#8FD8C1"), Color.Hex("#8CC4F0"), Color.Hex("#BFA2E8")],
        });
        // It shoots along its Z.
        cannon.Transform.LocalEuler = new Vector3(-90, 0, 0);
        return cannon;
    }

    public void Play() => cannons.ForEach(static c => c.Play());
}
