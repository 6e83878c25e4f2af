using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How a whole group fills a photograph that is not much wider than it is high.</summary>
public sealed partial class WGPhotoRoleControl
{
    /// <summary>Width to height of a high photograph and of a wide one. Wider ones are filled by a row.</summary>
    private const float High = 0.75f, Wide = 1.5f, WidestOfGroup = 1.7f;

    /// <summary>
    /// Friends' heads, as seen from those of bride and groom, or of the one who stands there alone: beside them, above them, and farther away.
    /// The inner ones look over shoulders.
    /// </summary>
    private static readonly (Vector3 High, Vector3 Wide)
        Inner = (new(0.26f, 0.9f, 0.65f), new(0.36f, 0.52f, 0.65f)), Outer = (new(0.58f, 0.44f, 0.5f), new(0.96f, 0.1f, 0.5f)),
        InnerOfOne = (new(0.26f, 0.6f, 0.6f), new(0.44f, 0.3f, 0.4f)), OuterOfOne = (new(0.48f, 0.13f, 0.35f), new(0.94f, 0.04f, 0.4f));

    /// <summary>Of a friend's height above the floor: less needs no step.</summary>
    private const float LowestStep = 0.04f;

    /// <summary>From an ankle to the edge of a step, and how high the ankle of a foot that stands may be.</summary>
    private const float AroundFoot = 0.17f, Ankle = 0.2f;

    private static readonly string[] Feet = ["Foot_Left", "Foot_Right"];

    /// <summary>One for each friend, to be seen only while they stand on it.</summary>
    [Setting] public List<SceneObject> steps = [];

    private readonly List<(Transform Place, Vector3 Position)> _places = [];

    /// <summary>Friends stand behind the couple, on steps, until <see cref="StepBack"/>.</summary>
    /// <param name="camera">They close up as it sees them.</param>
    /// <param name="shape">Of the photograph, its width to its height.</param>
    /// <param name="shade">Of the steps.</param>
    public void CloseUp(Transform camera, float shape, Color shade)
    {
        if (shape > WidestOfGroup) return;
        foreach (var part in steps.SelectMany(static s => s.GetAllInChildren<Renderer>(includeInactive: true))) part.Material!.Color = shade;
        var (right, away) = (Vector3.Normalize(camera.Right with { Y = 0 }), Vector3.Normalize(-camera.Forward with { Y = 0 }));
        var stars = _shown.Where(p => p == m_Girl || p == m_Boy).ToList();
        var middle = stars.Aggregate(Vector3.Zero, static (sum, star) => sum + HeadOf(star)) / stars.Count;
        var friends = _shown.Except(stars).OrderBy(p => Vector3.Dot(HeadOf(p), right)).ToList();
        for (var i = 0; i < friends.Count; i++)
        {
            var isOuter = i == 0 || i == friends.Count - 1;
            var (high, wide) = stars.Count == 1 ? isOuter ? OuterOfOne : InnerOfOne : isOuter ? Outer : Inner;
            var to = Vector3.Lerp(high, wide, (shape - High) / (Wide - High));
            if (i < friends.Count / 2) to.X = -to.X;
            var place = friends[i].Object.Parent!.Transform;
            _places.Add((place, place.Position));
            place.Position += middle + right * to.X + Vector3.UnitY * to.Y + away * to.Z - HeadOf(friends[i]);
            if (place.Position.Y > LowestStep) PutBelow(friends[i], steps[i], place.Position.Y);
        }
    }

    /// <param name="height">Of the friend's soles above the floor.</param>
    private static void PutBelow(LumoRoleEntity friend, SceneObject step, float height)
    {
        var feet = Array.ConvertAll(Feet, foot => friend.Object.FindBelow(foot)!.Transform.Position);
        var standing = Array.FindAll(feet, foot => foot.Y < height + Ankle);
        if (standing.Length == 0) standing = feet;
        var (one, other) = (standing[0], standing[^1]);
        var width = Vector3.Distance(one, other) + 2 * AroundFoot;
        step.Transform.Position = ((one + other) / 2) with { Y = height };
        step.Transform.LocalScale = new Vector3(width, 1, width);
        step.SetActive(true);
        // It lies around the step.
        if (friend.Shadow?.Transform is { } shadow) shadow.Position -= new Vector3(0, height, 0);
    }

    public void StepBack()
    {
        foreach (var step in steps) step.SetActive(false);
        foreach (var (place, position) in _places) place.Position = position;
        _places.Clear();
    }

    private static Vector3 HeadOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Head)!.Position;
}
