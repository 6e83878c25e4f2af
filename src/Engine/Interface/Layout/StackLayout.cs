/*
 * Lines up children one after another along a single axis, which IsVertical chooses. Along, Across
 * and Both translate between X and Y and the direction of the stack, so measuring and arranging
 * are written once for rows and columns. The inherited Update calls Arrange only when its hash of
 * settings, sizes and children changes, while PreferredSize reports the space the stack wants.
 */
using System.Numerics;

namespace Engine;

/// <summary>Base of rows and columns.</summary>
public abstract class StackLayout : LayoutGroup
{
    [Setting] public float Spacing { get; set; }

    /// <summary>Gives the children the sizes that they want; otherwise they keep their own.</summary>
    [Setting] public bool SizesChildren { get; set; }

    /// <summary>Makes the children as wide (in a column) or as high (in a row) as this rectangle allows.</summary>
    [Setting] public bool Stretches { get; set; }

    /// <summary>Shares the room that is left between the children.</summary>
    [Setting] public bool Expands { get; set; }

    protected abstract bool IsVertical { get; }

    /// <summary>
    /// A setting that Arrange reads must be part of this hash, or changing it alone would leave the
    /// children where they are.
    /// </summary>
    protected override int SettingsHash => HashCode.Combine(Spacing, SizesChildren, Stretches, Expands);

    public override Vector2 PreferredSize
    {
        get
        {
            var (along, across, count) = (0f, 0f, 0);
            foreach (var item in Items)
            {
                var size = WantedSize(item);
                along += Along(size);
                across = Math.Max(across, Across(size));
                count++;
            }
            along += Spacing * Math.Max(0, count - 1);
            return Both(along, across) + new Vector2(Padding.Width, Padding.Height);
        }
    }

    protected override Vector2 WantedSize(InterfaceRect item) => SizesChildren ? PreferredOf(item.Object) : item.Size;

    protected override void Arrange(List<InterfaceRect> items)
    {
        var room = Rect.Size - new Vector2(Padding.Width, Padding.Height);
        var used = Spacing * Math.Max(0, items.Count - 1);
        foreach (var item in items) used += Along(WantedSize(item));
        // Negative when the children need more than the room: at -40 and centred, the first one
        // starts at -20, so they stick out evenly at both ends.
        var left = Along(room) - used;
        // With a room of 320, three children of 80 and a spacing of 10, 60 is left and each child
        // grows by 20.
        var more = Expands && items.Count > 0 ? Math.Max(0, left) / items.Count : 0;
        // Once the room is shared out, nothing is left to align, so the children start at the
        // edge.
        var at = more > 0 ? 0 : left * Along(Side);
        var corner = new Vector2(Padding.Left, Padding.Top);
        foreach (var item in items)
        {
            var wanted = WantedSize(item);
            var size = Both(Along(wanted) + more, Stretches ? Across(room) : Across(wanted));
            Place(item, corner + Both(at, (Across(room) - Across(size)) * Across(Side)), size);
            at += Along(size) + Spacing;
        }
    }

    private float Along(Vector2 v) => IsVertical ? v.Y : v.X;

    private float Across(Vector2 v) => IsVertical ? v.X : v.Y;

    private Vector2 Both(float along, float across) => IsVertical ? new Vector2(across, along) : new Vector2(along, across);
}
