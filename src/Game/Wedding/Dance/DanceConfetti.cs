using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Coloured paper that rains on the dance floor, for the end of a dance.</summary>
public sealed class DanceConfetti : Component
{
    /// <summary>Above every picture of the floor, and behind dancers and the guests between them: no paper comes before a face.</summary>
    private static readonly Vector3 Sky = new(0, 4.7f, -2.3f);

    [Setting] public ParticleSystem rain = null!;

    /// <param name="floor">Where bride and groom stand.</param>
    public static DanceConfetti Make(SceneObject floor)
    {
        var confetti = new SceneObject("Confetti", floor);
        var rain = Ceremony.AddPapers(confetti, "confetti", Sky, new EmitterSettings
        {
            Shape = EmitterShape.Box,
            Reach = new Vector3(3.4f, 0.3f, 0.8f),
            Burst = 70,
            Duration = 4.5f,
            Rate = 65,
            MaxCount = 360,
            Life = (4.5f, 6),
            Size = (0.07f, 0.12f),
            Speed = (1.5f, 3.2f),
            Gravity = new Vector3(0, 0, 0.9f),
            Drag = 0.9f,
            Spin = (-300, 300),
            Colors = [Color.Hex("#F0789F"), Color.Hex("#FFCB5C"), Color.Hex("#8FD8C1"), Color.Hex("#8CC4F0"), Color.Hex("#BFA2E8")],
        });
        // The box emits along its Z, and paper falls.
        rain.Transform.LocalEuler = new Vector3(90, 0, 0);
        return confetti.Add<DanceConfetti>(c => c.rain = rain);
    }

    public void Play() => rain.Play();
}
