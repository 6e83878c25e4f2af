using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Base of what puts the children of its object in order. It moves them when something that matters changed (who they are, their
/// sizes, its own size or settings), so that in between tweens may move them freely.
/// </summary>
public abstract class LayoutGroup : Component, ISized
{
    private readonly List<InterfaceRect> _items = [];
    private int _arranged;

    [Setting] public Padding Padding { get; set; }

    /// <summary>Where the children stand when there is room left.</summary>
    [Setting] public Align ChildAlign { get; set; } = Align.TopLeft;

    public abstract Vector2 PreferredSize { get; }

    public InterfaceRect Rect => InterfaceRect.For(Object);

    protected abstract int SettingsHash { get; }

    /// <summary>The children to put in order: active ones that are not about to be destroyed.</summary>
    protected List<InterfaceRect> Items
    {
        get
        {
            _items.Clear();
            for (var i = 0; i < Object.ChildCount; i++)
            {
                var child = Object.Child(i);
                if (child.ActiveSelf && !child.IsLeaving && child.Rect is { } rect && child.Get<LayoutSize>() is not { IsIgnored: true }) _items.Add(rect);
            }
            return _items;
        }
    }

    /// <summary>A layout that is switched on again takes its children back to their places.</summary>
    public override void OnActivated() => _arranged = 0;

    /// <summary>True when it moved something.</summary>
    internal bool Update()
    {
        var items = Items;
        var hash = HashCode.Combine(Rect.Size, Rect.Pivot, Padding, ChildAlign, SettingsHash, items.Count);
        foreach (var item in items) hash = HashCode.Combine(hash, RuntimeHelpers.GetHashCode(item), WantedSize(item), item.Pivot);
        if (hash == 0) hash = 1;
        if (hash == _arranged) return false;
        _arranged = hash;
        Arrange(items);
        return true;
    }

    protected abstract void Arrange(List<InterfaceRect> items);

    /// <summary>The size that decides the item's place.</summary>
    protected abstract Vector2 WantedSize(InterfaceRect item);

    /// <summary>Puts an item's upper left corner at a place counted from this rectangle's upper left corner, down being positive.</summary>
    protected static void Place(InterfaceRect item, Vector2 at, Vector2 size)
    {
        (item.AnchorMin, item.AnchorMax) = (new Vector2(0, 1), new Vector2(0, 1));
        item.SizeDelta = size;
        item.AnchoredPosition = new Vector2(at.X + size.X * item.Pivot.X, -at.Y - size.Y * (1 - item.Pivot.Y));
    }

    /// <summary>0, 0.5 or 1 from the left and from the top.</summary>
    protected Vector2 Side => new((int)ChildAlign % 3 / 2f, (int)ChildAlign / 3 / 2f);

    internal static Vector2 PreferredOf(SceneObject o)
    {
        ISized? best = null;
        // Asked in each frame: an enumerator would be made anew each time.
        for (var i = 0; i < o.Components.Count; i++)
        {
            var component = o.Components[i];
            if (!component.Enabled || component is not ISized sized) continue;
            if (component is LayoutSize) return sized.PreferredSize;
            // A layout knows more than the picture behind it.
            if (best is null || component is LayoutGroup) best = sized;
        }
        var size = best?.PreferredSize ?? Vector2.Zero;
        return size == Vector2.Zero ? InterfaceRect.For(o).Size : size;
    }
}
