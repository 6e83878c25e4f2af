/*
 * Lets a cone of particles fly at a wall in a headless host and checks when, where and how many of
 * them end there.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Drops_end_at_a_wall_and_tell_where()
    {
        var wall = new SceneObject("Wall");
        wall.Transform.LocalPosition = new Vector3(0, 0, 3);
        var collider = wall.Add<BoxCollider>(b => b.Size = new Vector3(10, 10, 1));
        var hits = new List<Vector3>();
        var shower = new SceneObject("Shower").Add<ParticleSystem>(p => p.Emitter = new EmitterSettings
        {
            Shape = EmitterShape.Cone, Rate = 100, Duration = 0.5f, Speed = 5, Life = 10, Collides = true,
        });
        shower.Hit += (met, points) =>
        {
            Assert.Same(collider, met);
            hits.AddRange(points);
        };
        // The wall's near face stands at 3 - 0.5 = 2.5, half a second away at speed 5. After 0.4 s
        // about 40 particles are out and none has arrived.
        _host.Seconds(0.4);
        Assert.Empty(hits);
        Assert.True(shower is { IsEmitting: true, Count: > 30 });
        _host.Seconds(1.5);
        Assert.InRange(hits.Count, 45, 51);
        Assert.All(hits, hit => Assert.Equal(2.5f, hit.Z, 0.01f));
        // A life of 10 s outlasts the run of 1.9 s, so it is the wall that ended them.
        Assert.False(shower.IsAlive);
    }
}
