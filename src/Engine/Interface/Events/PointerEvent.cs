using System.Numerics;

namespace Engine;

/// <summary>What the pointer does. One object serves all events of a press; don't keep it.</summary>
public sealed class PointerEvent
{
    /// <summary>Pixels, origin bottom left.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Since the last frame.</summary>
    public Vector2 Move { get; internal set; }

    /// <summary>What lies under the pointer now; none beside the interface.</summary>
    public SceneObject? Under { get; internal set; }

    /// <summary>What answers for the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What answers for the drag.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Steps of the mouse wheel.</summary>
    public float Wheel { get; internal set; }
}
