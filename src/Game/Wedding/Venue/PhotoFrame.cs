using System.Numerics;
using Engine;
using Lumora.Content;
using static Game.Wedding.FaceView;

namespace Game.Wedding;

/// <summary>What a photograph shows of people: they fill it, and each place of a card keeps their faces and hands whole.</summary>
public static class PhotoFrame
{
    /// <summary>Around elbows, and from knuckles to fingertips, in metres.</summary>
    private const float Fingertips = 0.085f;

    /// <summary>Beside hands that are raised, in metres: sticky tape lies over corners.</summary>
    private const float UnderTape = 0.14f;

    private const float WidestLens = 50;

    /// <summary>How much of the free room lies below people, and the most of it in metres.</summary>
    private const float RoomBelow = 0.6f, MostFloor = 0.3f;

    /// <summary>Of a photograph's height, the most that lies below shoes: in a high one what is above people is worth more than the floor.</summary>
    private const float BelowShoes = 0.2f;

    /// <summary>From an ankle to the floor, in metres.</summary>
    private const float SoleDepth = 0.1f;

    /// <summary>What each place of a card shows with a face, in metres: alone it would be a giant's, and above it lies sticky tape. Arms embrace lower.</summary>
    private const float Shoulders = 0.14f, Embrace = 0.28f, AirAbove = 0.06f;

    /// <summary>Beside gowns, as a share of people's width, and how much more a photograph shows for that at most.</summary>
    private const float AirAside = 0.06f, MostForGown = 1.15f;

    private static readonly string[] Fingers = ["Fingers_Left", "Fingers_Right"], Shoes = ["Foot_Left", "Foot_Right"];

    /// <summary>Turns the camera to them and chooses a lens, so that they fill the picture, and each place of the card shows their faces and arms whole.</summary>
    /// <param name="seen">Of the photograph, which is the middle of what the camera sees, see <see cref="CardMakerShoot.GetPart"/>.</param>
    /// <param name="people">Who is in the picture, and of them those whom it is about.</param>
    /// <param name="stars">See <paramref name="people"/>.</param>
    /// <param name="bones">Which of them are to be seen, such as <see cref="Dancing"/>.</param>
    /// <param name="air">Around them, as a share of their size.</param>
    public static void Frame(Camera camera, SharedPart seen, List<LumoRoleEntity> people, List<LumoRoleEntity> stars, string[] bones, float air)
    {
        // Hair rises above the bones, hands reach beyond them, and nobody is cut off at the knee.
        var turn = TurnTo(camera, MiddleOf(stars));
        var (low, high) = BoxOf(people, bones, 0.12f, 0.12f, turn);
        if (low.X > high.X) return;
        var (middle, half) = ((low + high) / 2, (high - low) / 2 * (1 + air));
        var (chin, hair) = BoxOf(stars, OnlyHead, HeadSize + 0.07f, bones == FaceView.Half ? Embrace : Shoulders, turn);
        var fingers = bones.Contains(Hands[0]) ? Fingers : [];
        var (left, right) = BoxOf(people, [.. bones.Intersect(Arms), .. fingers], Fingertips, Fingertips, turn);
        right.Y += Fingertips - Hair;
        if (right.Y > hair.Y - Hair / 4) (left, right) = (left - new Vector3(UnderTape, 0, 0), right + new Vector3(UnderTape, UnderTape / 2, 0));
        chin = Vector3.Min(chin, left);
        hair = Vector3.Max(hair, right);
        hair.Y += AirAbove;
        var height = new[]
        {
            half.Y, half.X / seen.Photograph,
            Math.Max(hair.X - middle.X, middle.X - chin.X) / seen.Width,
            (hair.Y - chin.Y) / 2 / (seen.High - seen.Low),
            (high.Y - chin.Y) / 2 / (1 - seen.Low),
        }.Max();
        // Eyes belong into the upper third; the room that is left goes below.
        var feet = BoxOf(people, Shoes, 0, 0).Low.Y;
        var eyes = Math.Max(middle.Y - Math.Min((height - half.Y) * RoomBelow, MostFloor), feet + height * (1 - 2 * BelowShoes));
        var lowest = Math.Max(high.Y - height, hair.Y - height * (2 * seen.High - 1));
        middle.Y = Math.Min(Math.Max(eyes, lowest), chin.Y - height * (2 * seen.Low - 1));
        AimAtMiddle();
        if (!Array.TrueForAll(Arms, bones.Contains)) return;
        var (from, to) = Silhouette.Reach(camera, seen.Photograph, people);
        (from, to) = (from * height * seen.Photograph, to * height * seen.Photograph);
        var more = height * (Math.Clamp((to - from) / 2 * (1 + AirAside) / (height * seen.Width), 1, MostForGown) - 1);
        var hasFeet = feet - SoleDepth > middle.Y - height;
        height += more;
        // Tips of shoes alone don't come into the picture.
        if (!hasFeet) middle.Y = Math.Max(middle.Y, Math.Min(middle.Y + more, chin.Y - height * (2 * seen.Low - 1)));
        var room = height * seen.Width;
        middle.X = Math.Min(Math.Max(middle.X + (from + to) / 2, hair.X - room), chin.X + room);
        AimAtMiddle();

        void AimAtMiddle()
        {
            var goal = Vector3.Transform(middle, turn);
            Aim(camera, camera.Transform.Position, goal, height, seen, half.Z);
        }
    }

    /// <summary>Chooses the lens with which a photograph shows so much above and below a goal.</summary>
    /// <param name="depth">By which what is to be seen is nearer than the goal.</param>
    public static void Aim(Camera camera, Vector3 from, Vector3 goal, float height, SharedPart seen, float depth = 0)
    {
        camera.Transform.LookFrom(from, goal);
        var distance = Vector3.Distance(from, goal) - depth;
        camera.FieldOfView = Math.Min(WidestLens, float.RadiansToDegrees(2 * MathF.Atan(height / PartOfHeight(seen.Photograph) / distance)));
    }

    private static float PartOfHeight(float shape) => CardMakerShoot.GetPart(new Vector2(1600, 900), new Vector2(shape, 1), 900).Part.W / 900;
}
