using System.Numerics;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class ObjectPoolTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _template;
    private readonly ObjectPool _pool;

    public ObjectPoolTests()
    {
        Recipes.Register("Cards/Card", () => new SceneObject("Card"));
        _template = Resources.Load<SceneObject>("Cards/Card")!;
        var application = new SceneObject("Application");
        application.Add<GameApplication>();
        _pool = application.Add<ObjectPool>();
        _pool.Transform.LocalPosition = new Vector3(1, 0, 0);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Instances_come_back_in_the_order_of_their_release()
    {
        _pool.AddToPool(_template, 3);
        var ready = Enumerable.Range(0, 3).Select(i => _pool.Object.Child(i)).ToList();
        Assert.All(ready, static card => Assert.False(card.ActiveSelf));
        var taken = Enumerable.Range(0, 4).Select(_ => _pool.Allocate(_template)).ToList();
        Assert.Equal(ready, taken.Take(3));
        Assert.All(taken, static card => Assert.True(card.ActiveInHierarchy));

        var table = new SceneObject("Table");
        taken[2].Transform.SetParent(table.Transform);
        taken[2].Transform.LocalPosition = new Vector3(7, 0, 0);
        _pool.Release(taken[2]);
        _pool.Release(taken[0]);
        Assert.Equal((_pool.Object, new Vector3(7, 0, 0), false), (taken[2].Parent, taken[2].Transform.LocalPosition, taken[2].ActiveSelf));
        Assert.Equal([taken[2], taken[0]], [_pool.Allocate(_template), _pool.Allocate(_template)]);
    }

    [Fact]
    public void New_and_used_ones_stand_where_they_are_asked_for()
    {
        var at = new Vector3(5, 6, 7);
        var card = _pool.Allocate(_template, at, Quaternion.Identity);
        Assert.Equal(at, card.Transform.Position);
        card.Transform.Position = default;
        _pool.Release(card);
        Assert.Same(card, _pool.Allocate(_template, at, Quaternion.Identity));
        Assert.Equal(at, card.Transform.Position);
    }

    [Fact]
    public void Neither_a_second_release_nor_a_destroyed_one_spoils_the_pool()
    {
        var twice = _pool.Allocate(_template);
        _pool.Release(twice);
        _pool.Release(twice);
        _host.Frames(1);
        Assert.Same(twice, _pool.Allocate(_template));

        var parent = new SceneObject("Scene");
        twice.Transform.SetParent(parent.Transform);
        SceneObject.Destroy(parent);
        _pool.Release(twice);
        _host.Frames(1);
        var next = _pool.Allocate(_template);
        Assert.NotSame(twice, next);
        SceneObject.DestroyNow(next);
        _pool.Allocate(_template);
        Assert.False(_pool.IsInstanceAllocated(next));
    }

    [Fact]
    public void A_removed_template_takes_its_instances_along()
    {
        Assert.Null(_pool.Allocate("Cards/None"));
        Assert.False(_pool.IsInPool("Cards/Card"));
        var (used, free) = (_pool.Allocate("Cards/Card")!, _pool.Allocate(_template));
        _pool.Release(free);
        Assert.True(_pool.IsInPool("Cards/Card"));
        _pool.RemoveFromPool("Cards/Card");
        _host.Frames(1);
        Assert.Equal((false, true, false), (_pool.IsInPool(_template), free.IsDestroyed, used.IsDestroyed));
        _pool.Release(used);
        _host.Frames(1);
        Assert.True(used.IsDestroyed);

        var last = _pool.Allocate(_template);
        _pool.RemoveFromPoolAll();
        _host.Frames(1);
        Assert.True(last.IsDestroyed);
    }
}
