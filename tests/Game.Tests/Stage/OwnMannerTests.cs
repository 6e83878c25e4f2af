/*
 * Checks that people with different numbers in OwnManner take different poses, and that without a
 * number they return to the plain one. The people are bare skeletons, and the world position of
 * the left wrist stands for the whole pose.
 */
using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Tests;

public sealed class OwnMannerTests
{
    [Fact]
    public void Friends_differ_while_they_dance_and_whoever_takes_a_hand_moves_as_the_clip_again()
    {
        using var host = new HeadlessHost();
        var people = Enumerable.Range(0, 4).Select(static _ => MakePerson()).ToList();
        for (var i = 0; i < people.Count; i++) people[i].Add<OwnManner>().Number = i;
        host.Seconds(2);
        var wrists = people.ConvertAll(WristOf);
        // Compares each pair once, six for four people. They all stand at the origin, so a
        // distance between wrists comes from the pose alone.
        for (var i = 0; i < wrists.Count; i++)
            for (var j = 0; j < i; j++) Assert.True(Vector3.Distance(wrists[i], wrists[j]) > 0.01f, $"{i} and {j} are copies");

        people.ForEach(static p => p.Get<OwnManner>()!.Number = null);
        // The return takes time, so it is checked only after three seconds, against a new person
        // without the component.
        host.Seconds(3);
        Assert.All(people, static p => Assert.InRange(Vector3.Distance(WristOf(p), WristOf(MakePerson())), 0, 0.001f));
    }

    private static Vector3 WristOf(SceneObject person) => person.FindBelow("Hand_Left")!.Transform.Position;

    /// <summary>
    /// The hand hangs below arm and chest, so a turn of either moves the wrist. At rest it is at (0
    /// + 0.1 + 0.2, 1 + 0.2 - 0.2, 0.2) = (0.3, 1, 0.2).
    /// </summary>
    private static SceneObject MakePerson()
    {
        var person = new SceneObject("Person");
        var chest = new SceneObject("Chest", person) { Transform = { LocalPosition = new Vector3(0, 1, 0) } };
        _ = new SceneObject("Neck", chest);
        _ = new SceneObject("Arm_Right", chest);
        var arm = new SceneObject("Arm_Left", chest) { Transform = { LocalPosition = new Vector3(0.1f, 0.2f, 0) } };
        _ = new SceneObject("Hand_Left", arm) { Transform = { LocalPosition = new Vector3(0.2f, -0.2f, 0.2f) } };
        return person;
    }
}
