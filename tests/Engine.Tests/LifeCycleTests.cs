using System.Numerics;

namespace Engine.Tests;

public sealed class LifeCycleTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public LifeCycleTests() => Recorder.Lines.Clear();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_scene_wakes_whole_and_in_component_order()
    {
        SceneHost.Register("Hall", () =>
        {
            var root = new SceneObject("Root");
            root.Add<Recorder>().Label = "root";
            var child = new SceneObject("Child", root);
            child.Add<Recorder>().Label = "child";
            var sleeper = new SceneObject("Sleeper", root);
            sleeper.Add<Recorder>().Label = "sleeper";
            sleeper.SetActive(false);
        });
        SceneHost.Load("Hall");
        Assert.Equal("", Recorder.Take());
        _host.Frames(1);
        Assert.Equal("root created, child created, root activated, child activated, root level 0, child level 0, "
            + "root first, child first, root frame, child frame, root after, child after", Recorder.Take());

        SceneObject.Find("Root")!.FindBelow("Sleeper")!.SetActive(true);
        Assert.Equal("sleeper created, sleeper activated", Recorder.Take());

        Recorder.Take();
        SceneHost.Load("Hall");
        _host.Frames(1);
        Assert.StartsWith("root deactivated, child deactivated, sleeper deactivated, root destroyed, child destroyed, sleeper destroyed, root created",
            Recorder.Take());
    }

    [Fact]
    public void What_a_scene_makes_in_its_last_moments_is_not_there_in_the_next_one()
    {
        SceneHost.Register("Hall", static () => new SceneObject("Guest").Add<Recorder>());
        SceneHost.Register("Garden", static () => { });
        SceneHost.Load("Hall");
        _host.Frames(1);
        SceneObject.FindFirst<Recorder>()!.React = static callback =>
        {
            if (callback == "destroyed") _ = new SceneObject("Lost glove");
        };
        SceneHost.Load("Garden");
        _host.Frames(1);
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void What_is_made_in_a_frame_has_its_first_frame_before_it_is_drawn()
    {
        var maker = new SceneObject("Maker").Add<Recorder>(r => r.Label = "maker");
        maker.React = callback =>
        {
            if (callback != "frame") return;
            maker.React = null;
            new SceneObject("Made").Add<Recorder>(r => r.Label = "made");
        };
        Recorder.Take();
        _host.Frames(1);
        Assert.Equal("maker first, maker frame, made created, made activated, made first, maker after, made after", Recorder.Take());
    }

    [Fact]
    public void Destroyed_and_deactivated_things_hear_no_more()
    {
        var first = new SceneObject("First").Add<Recorder>(r => r.Label = "first");
        var second = new SceneObject("Second").Add<Recorder>(r => r.Label = "second");
        var third = new SceneObject("Third").Add<Recorder>(r => r.Label = "third");
        _host.Frames(1);
        Recorder.Take();
        first.React = callback =>
        {
            if (callback != "frame") return;
            second.Object.SetActive(false);
            SceneObject.Destroy(third.Object);
            Assert.True(Alive(third));
        };
        _host.Frames(1);
        Assert.Equal("first frame, second deactivated, third frame, first after, third after, third deactivated, third destroyed", Recorder.Take());
        Assert.False(Alive(third));
        Assert.False(Alive(third.Object));
        Assert.Null(SceneObject.Find("Third"));
    }

    /// <summary>Whoever doesn't hear that it sleeps would be drawn, heard or asked for ever.</summary>
    [Fact]
    public void Everybody_sleeps_before_the_end_whatever_others_do_meanwhile()
    {
        var room = new SceneObject("Room");
        var first = room.Add<Recorder>(r => r.Label = "first");
        room.Add<Recorder>(r => r.Label = "second");
        var (guest, person) = (new SceneObject("Guest"), new SceneObject("Person", room));
        guest.Add<Recorder>(r => r.Label = "guest");
        person.Add<Recorder>(r => r.Label = "person");
        first.React = callback =>
        {
            if (callback == "deactivated")
            {
                SceneObject.DestroyNow(room);
                room.SetActive(true);
            }
            if (callback != "destroyed") return;
            guest.Transform.SetParent(room.Transform);
            person.Transform.SetParent(null);
        };
        Recorder.Take();
        room.SetActive(false);
        Assert.Equal("first deactivated, second deactivated, person deactivated, first destroyed, guest deactivated, person activated, second destroyed, guest destroyed", Recorder.Take());
        Assert.Equal((false, true), (Alive(guest), Alive(person)));
    }

    [Fact]
    public void Who_leaves_an_object_takes_its_routines_along_also_those_it_begins_at_its_end()
    {
        var (steps, leaving) = (0, new SceneObject("Object").Add<Recorder>());
        leaving.React = callback =>
        {
            if (callback == "destroyed") leaving.StartRoutine(Count());
        };
        SceneObject.DestroyNow(leaving);
        _host.Frames(5);
        Assert.Equal(0, steps);

        System.Collections.IEnumerator Count()
        {
            for (; ; steps++) yield return null;
        }
    }

    [Fact]
    public void A_clone_points_into_itself_and_shares_nothing_that_changes()
    {
        Recipes.Register("Pair", () =>
        {
            var root = new SceneObject("Pair");
            var partner = new SceneObject("Partner", root);
            partner.Add<Recorder>().Label = "partner";
            root.Add<Linked>(l =>
            {
                l.Partner = partner;
                l.Recorder = partner.Get<Recorder>();
                l.Friends = [partner, root];
                l.Style = new Look("red", [1, 2]);
            });
            return root;
        });
        var template = Resources.Load<SceneObject>("Pair")!;
        Assert.Same(template, Resources.Load<SceneObject>("Pair"));
        Assert.Null(SceneObject.Find("Pair"));

        var clone = SceneObject.Instantiate(template).Get<Linked>()!;
        Assert.Equal("partner created, partner activated", Recorder.Take());
        Assert.Same(clone.Object.Child(0), clone.Partner);
        Assert.Same(clone.Partner, clone.Recorder!.Object);
        Assert.Equal([clone.Partner!, clone.Object], clone.Friends);
        clone.Friends.Clear();
        Assert.Equal(2, template.Get<Linked>()!.Friends.Count);
        Assert.Equal("red", clone.Style!.Name);
        Assert.NotSame(template.Get<Linked>()!.Style!.Sizes, clone.Style.Sizes);
    }

    [Fact]
    public void Re_parenting_keeps_what_it_is_asked_to_keep()
    {
        var parent = new SceneObject("Parent");
        parent.Transform.LocalPosition = new Vector3(1, 2, 3);
        parent.Transform.LocalEuler = new Vector3(0, 90, 0);
        parent.Transform.LocalScale = new Vector3(2);
        var child = new SceneObject("Child");
        child.Transform.LocalPosition = new Vector3(5, 0, 0);

        child.Transform.SetParent(parent.Transform, ReparentMode.KeepWorldPose);
        AssertNear(new Vector3(5, 0, 0), child.Transform.Position);
        AssertNear(new Vector3(0.5f), child.Transform.LocalScale);
        child.Transform.SetParent(null, ReparentMode.KeepWorldPose);
        AssertNear(Vector3.One, child.Transform.LocalScale);
        child.Transform.SetParent(parent.Transform, ReparentMode.KeepLocalValues);
        AssertNear(new Vector3(1, 2, -7), child.Transform.Position);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} expected, {actual} found");

    private sealed record Look(string Name, List<int> Sizes);

    private sealed class Linked : Component
    {
        [Setting] public Look? Style;
        [Setting] public SceneObject? Partner;
        [Setting] public Recorder? Recorder;
        [Setting] public List<SceneObject> Friends = [];
    }

    /// <summary>As when an answer of the web comes for a room that the player has left.</summary>
    [Fact]
    public void What_somebody_borrows_after_the_end_is_given_back_at_once()
    {
        var (borrower, given) = (new SceneObject("Borrower").Add<Recorder>(), new List<string>());
        borrower.AtEnd(() => borrower.AtEnd(() => given.Add("in the end")));
        SceneObject.DestroyNow(borrower.Object);
        borrower.AtEnd(() => given.Add("afterwards"));
        Assert.Equal(["in the end", "afterwards"], given);
    }
}
