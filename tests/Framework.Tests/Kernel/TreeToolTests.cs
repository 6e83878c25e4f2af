/*
 * Checks the helpers that walk, print, search, copy and compare object trees, and those for
 * components and animation controllers. The constructor builds one small tree for each test, and
 * Names turns a list of nodes into a string, so an order of visits can be compared as text. Some
 * tests add further objects to that tree to make names or shapes differ.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

/// <summary>R has the children A and B, and A has C.</summary>
public sealed class TreeToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly Transform _r, _a, _b, _c;

    public TreeToolTests()
    {
        _r = new SceneObject("R").Transform;
        _a = new SceneObject("A", _r.Object).Transform;
        _b = new SceneObject("B", _r.Object).Transform;
        _c = new SceneObject("C", _a.Object).Transform;
    }

    public void Dispose() => _host.Dispose();

    private static string Names(IEnumerable<Transform> nodes) => string.Concat(nodes.Select(static node => node.Object.Name));

    [Fact]
    public void Trees_are_walked_and_written()
    {
        // The subtree lists a node before its children, but the last child first. The Euler path
        // names a node again after each return from a child: 4 nodes and 3 edges walked both ways
        // give 7 entries.
        Assert.Equal(("RBAC", "RACARBR"), (Names(_r.SelectSubtree()), Names(TreeUtils.GetEulerianPath(_r))));
        Assert.Equal("R\n\tA\n\t\tC\n", _c.GetPath());
        // Without the deep search R finds itself, but not its grandchild C.
        Assert.Equal((null, _c, _r), (_r.FindNode("C", false), _r.FindNode("C", true), _r.FindNode("R", false)));
        var visited = new List<Transform>();
        TreeVisitor.Visit(_r, node =>
        {
            visited.Add(node);
            // False skips what lies below A, but the walk goes on with its sibling B.
            return node != _a;
        });
        Assert.Equal("RAB", Names(visited));
        Assert.Equal(" R\n\t A\n\t\t C\n\t B\n", SkeletonUtils.PrintSkeleton(_r));
    }

    [Fact]
    public void The_lowest_node_above_others_is_found()
    {
        var finder = new LCAFinder(_r);
        Assert.Equal("RACARBR", Names(finder.EulerianPath));
        Assert.Equal([_r, _a, _c, _r], [finder.FindLCA(_c, _b), finder.FindLCA(_a, _c), finder.FindLCA(_c, _c), finder.FindLCA(_r, _b)]);
        Assert.Equal([null, _b, _r], [finder.FindLCA([]), finder.FindLCA([_b]), finder.FindLCA([_c, _a, _b])]);
        // The stranger stands in the middle, so checking only the first and last node would not be
        // enough.
        Assert.Null(finder.FindLCA([_c, new SceneObject("Elsewhere").Transform, _a]));
    }

    [Fact]
    public void A_snapshot_remembers_the_last_of_equal_names()
    {
        _ = new SceneObject("A", _r.Object);
        var snapshot = new TreeSnapshot(_r);
        // The second A has no children and takes the place of the first in the snapshot, so C is
        // gone as well and _a itself is not contained.
        Assert.Equal((" R\n\t A\n\t B\n", true, false, false), ($"{snapshot}", snapshot.Contains("B"), snapshot.Contains("C"), snapshot.Contains(_a)));
        _b.Object.Name = "D";
        // The snapshot keeps the old name as key but returns the live object, which shows the new
        // one.
        Assert.Equal("D", snapshot["B"]!.Name);
        Assert.Null(snapshot["D"]);
    }

    [Fact]
    public void Trees_are_aligned_as_far_as_they_are_alike()
    {
        var copy = TreeOperations.Clone(_r, keepName: true)!;
        (_r.LocalPosition, _b.LocalPosition, _c.LocalPosition) = (new(1), new(2), new(3));
        // Now A has two children and its copy one, so alignment stops there and the copy of C
        // keeps its default position.
        _ = new SceneObject("More", _a.Object);
        copy.AlignLocalTo(_r);
        Assert.Equal([new(1), new(2), default], [copy.LocalPosition, copy.Child(1).LocalPosition, copy.Child(0).Child(0).LocalPosition]);
    }

    [Fact]
    public void Components_are_found_in_direct_children()
    {
        _r.Object.Add<CanvasGroup>();
        var group = _b.Object.Add<CanvasGroup>();
        _c.Object.Add<CanvasGroup>();
        Assert.Equal([group], _r.Object.GetComponentsInImmediateChildren<CanvasGroup>());
        // A has no group and is passed over, yet C below it is still found.
        Assert.Equal([_r, _b, _c], group.Object.Parent!.Get<CanvasGroup>()!.GetComponentsInSubtree<CanvasGroup>().Select(static g => g.Transform));
        _r.Object.MoveToLayer(5);
        Assert.Equal(5, _c.Object.Layer);
        Assert.Equal(nameof(CanvasGroup), ComponentUtils.CreateComponentObject<CanvasGroup>(dontDestroy: true).Name);
    }

    [Fact]
    public void A_controller_tells_what_it_plays_instead()
    {
        var controller = new AnimationController { Placeholder = "Pose" }.Add(new AnimationClip { Name = "Pose" });
        Assert.Equal("Pose => null\n", controller.GetDump());
        controller.Override(new AnimationClip { Name = "Walk" });
        controller.Override(new AnimationClip { Name = "Dance" });
        // The later override replaces the earlier one for the same placeholder, and the copy takes
        // it along.
        Assert.Equal("Pose => Dance\n", controller.Copy().GetDump());
        Assert.Single(controller.GetActivePairs());
    }
}
