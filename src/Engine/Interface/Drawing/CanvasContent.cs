/*
 * Lists the graphics below a canvas in tree order and packs them into batches for drawing. Reading
 * Elements or Batches first asks IsStale, which compares remembered versions of the world, the
 * groups, the poses and the masks; if anything differs, Collect walks the tree anew. Collect only
 * marks the batches as outdated, and Build makes them when Batches is read, so a hit test that
 * reads Elements doesn't set off a build. The spans show the inner lists and hold only until the
 * next collecting or building.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What a canvas draws: its elements in order and the batches made of them, made anew only when something changed.</summary>
internal sealed class CanvasContent(Canvas canvas)
{
    /// <summary>How far back an element looks for a batch of its texture.</summary>
    private const int Lookback = 12;

    private readonly List<CanvasElement> _elements = [];
    private readonly List<(Mask Mask, int PoseVersion)> _masks = [];
    /// <summary>
    /// Grows only; the first _batchCount are in use, the rest wait with their memory for later
    /// builds.
    /// </summary>
    private readonly List<Batch> _batches = [];
    private int _batchCount;
    private int _structure = -1, _groups;
    private float _pixelsPerUnit;
    private bool _changed = true;

    public void Changed() => _changed = true;

    /// <summary>A canvas of its own size is drawn into a texture with one pixel for each layout unit.</summary>
    public float PixelsPerUnit => canvas.FixedSize is null ? InterfaceSpace.PixelsPerUnit : 1;

    /// <summary>The corner between pixels that is nearest to a point of the world.</summary>
    public Vector2 ToPixelCorner(Vector3 world)
    {
        if (canvas.FixedSize is not { } size)
        {
            var screen = InterfaceSpace.ToScreen(world);
            var settled = InterfaceSpace.ToWorld(Round(screen));
            return new Vector2(settled.X, settled.Y);
        }
        // Pixels count from the canvas corner, but the world from its middle, hence half the size
        // there and back. With a width of 101 a point at 3.2 units becomes 53.7, rounds to 54 and
        // ends at 3.5.
        return (Round(new Vector2(world.X, world.Y) / InterfaceSpace.Scale + size / 2) - size / 2) * InterfaceSpace.Scale;

        static Vector2 Round(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));
    }

    /// <summary>In drawing order.</summary>
    public ReadOnlySpan<CanvasElement> Elements
    {
        get
        {
            if (IsStale()) Collect();
            return CollectionsMarshal.AsSpan(_elements);
        }
    }

    public ReadOnlySpan<Batch> Batches
    {
        get
        {
            if (IsStale()) Collect();
            // -1 means collected but not yet built; 0 is a finished build with nothing to draw.
            if (_batchCount >= 0) return CollectionsMarshal.AsSpan(_batches)[.._batchCount];
            var glyphs = GlyphAtlas.Version;
            Build();
            // A full atlas starts anew and moves the letters of texts that were already built.
            if (glyphs != GlyphAtlas.Version) Build();
            return CollectionsMarshal.AsSpan(_batches)[.._batchCount];
        }
    }

    private bool IsStale()
    {
        if (_changed || _structure != World.StructureVersion || _groups != CanvasGroup.Version || _pixelsPerUnit != InterfaceSpace.PixelsPerUnit) return true;
        foreach (ref readonly var element in CollectionsMarshal.AsSpan(_elements))
            if (element.PoseVersion != element.Graphic.Transform.Version || element.Graphic.IsStale) return true;
        foreach (var (mask, pose) in _masks)
            if (pose != mask.Transform.Version) return true;
        return false;
    }

    private void Collect()
    {
        (_changed, _structure, _pixelsPerUnit, _batchCount) = (false, World.StructureVersion, InterfaceSpace.PixelsPerUnit, -1);
        _groups = CanvasGroup.Version;
        _elements.Clear();
        _masks.Clear();
        var (alpha, clip, touches) = (1f, Box.Everything, true);
        // Groups and masks above the canvas count too. Alpha multiplies and clips intersect, so
        // walking upwards gives the same result as downwards.
        for (var at = canvas.Object.Parent; at is not null; at = at.Parent) Inherit(at, ref alpha, ref clip, ref touches);
        if (canvas.IgnoresMasks) clip = Box.Everything;
        Collect(canvas.Object, alpha, clip, touches);
    }

    private void Collect(SceneObject at, float alpha, Box clip, bool touches)
    {
        if (!at.ActiveInHierarchy || at.IsDestroyed) return;
        // A nested enabled canvas has content of its own, so its whole branch is left out here.
        if (at != canvas.Object && at.Get<Canvas>() is { Enabled: true }) return;
        // Taken before Inherit, so a mask cuts what lies below its object but not the graphic on
        // the object itself.
        var ownClip = clip;
        Inherit(at, ref alpha, ref clip, ref touches);
        foreach (var component in at.ComponentList)
        {
            if (component is not Graphic graphic || !component.Enabled || component.IsDestroyed) continue;
            graphic.Canvas = this;
            // Reading the pose settles it, so that the next change raises its version.
            _ = at.Transform.World;
            _elements.Add(new CanvasElement(graphic, alpha, ownClip, touches && graphic.CatchesTouches, at.Transform.Version));
        }
        for (var i = 0; i < at.ChildCount; i++) Collect(at.Child(i), alpha, clip, touches);
    }

    /// <summary>What an object's group and mask mean for everything below it; a group also counts for the object itself.</summary>
    private void Inherit(SceneObject at, ref float alpha, ref Box clip, ref bool touches)
    {
        foreach (var component in at.ComponentList)
        {
            if (!component.Enabled || component.IsDestroyed) continue;
            if (component is CanvasGroup group) (alpha, touches) = (alpha * group.Alpha, touches && group.BlocksTouches);
            else if (component is Mask mask && at.Rect is { } rect)
            {
                clip = clip.Shared(Box.Around(rect.Min, rect.Max, at.Transform.World));
                // Remembered so that IsStale notices a moved mask, even one above the canvas, and
                // the clips are worked out again.
                _masks.Add((mask, at.Transform.Version));
            }
        }
    }

    private void Build()
    {
        _batchCount = 0;
        foreach (ref readonly var element in CollectionsMarshal.AsSpan(_elements))
        {
            var graphic = element.Graphic;
            var mesh = graphic.FreshMesh();
            // What can't be seen takes no batch, so it doesn't separate neighbours that could
            // share one.
            if (mesh.IndexCount == 0 || element.Alpha <= 0 || element.Clip.IsEmpty) continue;
            var place = graphic.Transform.World;
            var bounds = Box.Around(mesh.Vertices);
            bounds = Box.Around(bounds.Min, bounds.Max, place);
            if (!bounds.Overlaps(element.Clip)) continue;
            var batch = BatchFor(graphic, element.Clip, mesh.VertexCount, bounds);
            batch.Mesh.Append(mesh, graphic.Settle(place), element.Alpha);
            batch.Note(bounds);
        }
        for (var i = _batchCount; i < _batches.Count; i++) _batches[i].Release();
    }

    private Batch BatchFor(Graphic graphic, in Box clip, int vertices, in Box bounds)
    {
        // Joining an older batch means being drawn before the batches after it. That shows nowhere
        // unless they overlap, so the search goes backwards and stops at the first batch that
        // doesn't fit but touches the bounds. With 20 batches it looks at 19 down to 8.
        for (var i = _batchCount - 1; i >= Math.Max(0, _batchCount - Lookback); i--)
        {
            if (_batches[i].Takes(graphic.Texture, graphic.Material, clip, vertices)) return _batches[i];
            if (_batches[i].Touches(bounds)) break;
        }
        if (_batchCount == _batches.Count) _batches.Add(new Batch());
        var batch = _batches[_batchCount++];
        batch.Begin(graphic.Texture, graphic.Material, clip);
        return batch;
    }
}
