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
        Reach = new Vector3(0.3f, 0.6f, 0.3f),
        Burst = 60,
        Duration = 0,
        Life = (0.3f, LongestLife),
        Size = (0.12f, 0.2f),
        Speed = (0.2f, 0.9f),
        Gravity = new Vector3(0, 0.4f, 0),
        Drag = 2,
        Spin = (-300, 300),
        Colors = [Color.Hex("#FF9DBB"), Color.Hex("#FFDC8C"), Color.Hex("#B4F0DC"), Color.Hex("#B2DCFF"), Color.Hex("#DCC6FF"), Color.Hex("#FFC9D8")],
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
    private static void Play(SceneObject room, Vector3 middle)
    {
        var papers = Ceremony.AddPapers(room, "petals", Vector3.Zero, Papers);
        papers.Transform.Position = middle;
        papers.Play();
        Tweens.Call(LongestLife, () => SceneObject.Destroy(papers.Object), papers.Object);
    }
}
