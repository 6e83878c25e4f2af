using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Takes what is dropped on it. A slot of the interface counts by its rectangle, a person or thing of the scene by the box around what
/// the camera sees of it.
/// </summary>
public sealed class DropPlace : Component
{
    /// <summary>How far beside it still counts, in layout units: children let go early.</summary>
    [Setting] public float Room { get; set; } = 40;

    public event Action<LumoUIDragButton>? Dropped;

    /// <summary>A point of the screen.</summary>
    public Vector2 Middle
    {
        get
        {
            var (min, max) = Box();
            return (min + max) / 2;
        }
    }

    public bool Contains(Vector2 screen)
    {
        if (!IsActiveAndEnabled) return false;
        var (min, max) = Box();
        var room = new Vector2(Room * InterfaceSpace.PixelsPerUnit);
        return Vector2.Clamp(screen, min - room, max + room) == screen;
    }

    internal void Take(LumoUIDragButton thing) => Dropped?.Invoke(thing);

    private (Vector2 Min, Vector2 Max) Box()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        if (Object.Rect is { } rect)
        {
            Add(InterfaceSpace.ToScreen(Transform.ToWorld(new Vector3(rect.Min, 0))));
            Add(InterfaceSpace.ToScreen(Transform.ToWorld(new Vector3(rect.Max, 0))));
        }
        else if (Camera.Main is { } camera)
        {
            foreach (var renderer in Object.GetAllInChildren<Renderer>())
            {
                // Sparkles fly anywhere, and before the first of them there is no box at all.
                if (renderer is ParticleSystem) continue;
                var bounds = renderer.WorldBounds;
                for (var corner = 0; corner < 8; corner++)
                {
                    var share = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2);
                    var seen = camera.WorldToScreen(bounds.Min + share * bounds.Size);
                    Add(new Vector2(seen.X, seen.Y));
                }
            }
        }
        return (min, max);

        void Add(Vector2 point) => (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
    }
}
