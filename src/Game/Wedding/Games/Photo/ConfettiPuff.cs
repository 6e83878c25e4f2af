using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>So much coloured paper that nobody sees how somebody goes; whoever comes stands before it.</summary>
internal static class ConfettiPuff
{
    private const float LongestLife = 0.6f;

    private static readonly EmitterSettings Papers = new()
    {
        Shape = EmitterShape.Ball,
        Reach = new Vector3(0.3f, 0.8f, 0.3f),
        Burst = 100,
        Duration = 0,
        Life = (0.3f, LongestLife),
        Size = (0.12f, 0.2f),
        Speed = (0.3f, 1.3f),
        Gravity = new Vector3(0, -1.6f, 0),
        Drag = 2,
        Spin = (-300, 300),
        Colors = [Color.Hex("#F0789F"), Color.Hex("#FFCB5C"), Color.Hex("#8FD8C1"), Color.Hex("#8CC4F0"), Color.Hex("#BFA2E8"), Color.Hex("#F9A9C0")],
        SizeOverAge = new((0, 0.5f), (0.12f, 1), (0.6f, 0.9f), (1, 0.35f)),
        // Faded, papers are grey before a dark backdrop.
        AlphaOverAge = Curve.One,
    };

    /// <summary>Before an eye a paper would look like a bruise.</summary>
    private static readonly Vector3 Behind = new(0, 0, -0.75f);

    public static void PlayAround(LumoRoleEntity person) => Play(person.Object.Parent!.Parent!, MiddleOf(person));

    public static void PlayBehind(LumoRoleEntity person) => Play(person.Object.Parent!.Parent!, MiddleOf(person) + Behind);

    private static Vector3 MiddleOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Body)!.Position;

    /// <param name="room">The papers last as long as it does.</param>
    /// <param name="middle">In the world.</param>
    public static void Play(SceneObject room, Vector3 middle)
    {
        var papers = Ceremony.AddPapers(room, "confetti", Vector3.Zero, Papers);
        papers.Transform.Position = middle;
        papers.Play();
        Tweens.Call(LongestLife, () => SceneObject.Destroy(papers.Object), papers.Object);
    }
}
