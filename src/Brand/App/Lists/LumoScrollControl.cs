using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// A list whose items can be pulled out, dropped and put back. The scroll view moves it; its grid puts the items in order, except
/// while one is out.
/// </summary>
public sealed class LumoScrollControl : Component
{
    internal const double MoveSeconds = 0.2;

    private const double LayoutSeconds = 0.3;

    /// <summary>How far a ray from above the interface reaches, in its world.</summary>
    private const float RayLength = 1000;

    private readonly List<Tween> _moves = [];
    private Tween? _relayout;
    private BoxCollider? _frame;
    private bool _isLoading;

    /// <summary>Fills the list once it is empty. None once that has happened.</summary>
    private Action? _fill;

    /// <summary>On this object, when none is given.</summary>
    [Setting] public ScrollView m_ScrollRect = null!;

    /// <summary>On the list's content, whose children are the items; the first one below when none is given.</summary>
    [Setting] public GridLayout m_GridGroup = null!;

    /// <summary>Carries items that are out of the list, above it; made when there is none.</summary>
    [Setting] public SceneObject m_DragRootObj = null!;

    /// <summary>An item that is dropped beside the list stays there; otherwise it always comes back.</summary>
    [Setting] public bool Enable_Stay_Outside = true;

    /// <summary>An item that comes back glides into its gap while the others make room; otherwise it flies home and nothing else moves.</summary>
    [Setting] public bool Enable_Insert_Action = true;

    /// <summary>How long items take to sink out of sight, and others to rise; see <see cref="LoadItemList"/>.</summary>
    [Setting] public double SlideSeconds = 0.3;

    /// <summary>What to see of the items when the list opens, the most important one last.</summary>
    public Func<IEnumerable<SceneObject>>? Opening { get; set; }

    /// <summary>One of its items is being dragged.</summary>
    public bool InDrag { get; internal set; }

    public SceneObject Content => m_GridGroup.Object;

    public SceneObject DragRootObj => m_DragRootObj;

    public GridLayout GridGroup => m_GridGroup;

    public ScrollView ScrollRect => m_ScrollRect;

    /// <summary>The list's frame as it is now. Rays into the scene never meet it, only those that are sent to itself.</summary>
    public BoxCollider Collider
    {
        get
        {
            var rect = Object.Rect!;
            _frame ??= Object.Add<BoxCollider>(static c => c.Enabled = false);
            (_frame.Center, _frame.Size) = (new Vector3((rect.Min + rect.Max) / 2, 0), new Vector3(rect.Size, 1));
            return _frame;
        }
    }

    public DragMoveType DragType => (m_ScrollRect.Horizontal, m_ScrollRect.Vertical) switch
    {
        (true, true) => DragMoveType.Both,
        (_, true) => DragMoveType.Vertical,
        _ => DragMoveType.Horizontal,
    };

    /// <summary>A list that scrolls both ways is a row; one that scrolls nowhere keeps its size, and its items stay where they are put.</summary>
    private bool IsRow => m_ScrollRect.Horizontal;

    internal bool HasDirection => m_ScrollRect.Horizontal || m_ScrollRect.Vertical;

    public override void OnCreated()
    {
        m_ScrollRect ??= Get<ScrollView>()!;
        m_GridGroup ??= GetInChildren<GridLayout>()!;
        m_DragRootObj ??= Parts.Fill(Object, "Dragroot");
    }

    public override void OnActivated()
    {
        if (_fill is not null) StartRoutine(Reload());
    }

    /// <summary>True for a point of the screen over the list.</summary>
    public bool IsOver(Vector2 screen) =>
        Collider.Raycast(new Ray(InterfaceSpace.ToWorld(screen) + Vector3.UnitZ, -Vector3.UnitZ), out _, RayLength);

    public void StopMove() => m_ScrollRect.StopMovement();

    /// <summary>Shows the list's beginning, or as little further on as <see cref="Opening"/> needs.</summary>
    public void Open()
    {
        m_ScrollRect.Position = new Vector2(0, 1);
        foreach (var item in Opening?.Invoke() ?? []) Reveal(item);
    }

    /// <summary>Scrolls up or down until the item's whole cell lies in the list's own frame, unless the window shows all of them anyway.</summary>
    private void Reveal(SceneObject item)
    {
        if (!m_ScrollRect.Vertical || m_GridGroup.PlaceOf(item) is not { } place) return;
        var (frame, content, height) = (Object.Rect!, InterfaceRect.For(Content), m_GridGroup.CellSize.Y);
        if (m_ScrollRect.Window?.Rect is { } window && content.Size.Y <= window.Size.Y) return;
        var low = Object.Transform.ToLocal(Content.Transform.ToWorld(place)).Y - item.Rect!.Pivot.Y * height;
        var move = Math.Max(0, frame.Min.Y - low) + Math.Min(0, frame.Max.Y - low - height);
        content.AnchoredPosition += new Vector2(0, move);
    }

    /// <summary>A drag that began on an item scrolls the list.</summary>
    public void OnDragStart(PointerEvent e) => m_ScrollRect.OnBeginDrag(e);

    public void OnDrag(PointerEvent e) => m_ScrollRect.OnDrag(e);

    public void OnDragEnd(PointerEvent e) => m_ScrollRect.OnEndDrag(e);

    /// <summary>Off, every item stays where it is until it is moved.</summary>
    public void SetGridEnable(bool enable)
    {
        _relayout?.Cancel();
        if (enable)
        {
            // What still glides would come to rest where the grid doesn't want it.
            foreach (var move in _moves) move.Cancel();
            _moves.Clear();
        }
        m_GridGroup.Enabled = enable;
        if (m_GridGroup.Get<ContentFitter>() is { } fitter) fitter.Enabled = enable;
    }

    /// <summary>Makes the content as long as its items need.</summary>
    public void InitSize()
    {
        if (!HasDirection) return;
        var (grid, content) = (m_GridGroup, InterfaceRect.For(Content));
        var along = (Items.Count + Across - 1) / Across;
        content.Size = IsRow
            ? content.Size with { X = grid.CellSize.X * along + grid.Spacing.X * (along - 1) + grid.Padding.Width }
            : content.Size with { Y = grid.CellSize.Y * along + grid.Spacing.Y * (along - 1) + grid.Padding.Height };
    }

    /// <summary>How many items lie side by side, across the way that the list scrolls.</summary>
    private int Across
    {
        get
        {
            var grid = m_GridGroup;
            var isFixed = IsRow || grid.Constraint == GridConstraint.FixedColumns;
            return Math.Max(1, isFixed ? grid.ConstraintCount : (int)(grid.Rect.Size.X / grid.CellSize.X));
        }
    }

    private List<LumoScrollDragButton> Items => Content.GetAllInChildren<LumoScrollDragButton>();

    /// <summary>Takes an item to the cell that its place among the others gives it.</summary>
    public void MoveItem(SceneObject item, bool animated)
    {
        if (!HasDirection || m_GridGroup.PlaceOf(item) is not { } place) return;
        if (animated) _moves.Add(Tweens.MoveLocal(item, place, MoveSeconds).IgnoringTimeScale());
        else item.Transform.LocalPosition = place;
    }

    /// <summary>Puts an item in at an index; it glides into its gap while the others make room.</summary>
    public void Insert(SceneObject item, int index)
    {
        if (item.Get<LiftedLook>() is { Enabled: true } look) look.MoveBelow(Content.Transform);
        else item.Transform.SetParent(Content.Transform);
        item.Transform.SiblingIndex = index;
        UpdateGrid(true);
    }

    /// <summary>Puts an item in between those where it lies now.</summary>
    public void Insert(SceneObject item)
    {
        if (!HasDirection) return;
        var place = Content.Transform.ToLocal(item.Transform.Position);
        var index = 0;
        foreach (var other in Items)
            if (other.Object != item && IsBefore(Content.Transform.ToLocal(other.Transform.Position), place)) index++;
        Insert(item, index);
    }

    /// <summary>In a single row or column only the way along it counts, so an item may be dropped beside the list, too.</summary>
    private bool IsBefore(Vector3 item, Vector3 place)
    {
        var way = new Vector2(place.X - item.X, item.Y - place.Y) / (m_GridGroup.CellSize + m_GridGroup.Spacing);
        if (Across == 1) return (IsRow ? way.X : way.Y) > 0;
        var (line, inLine) = m_GridGroup.FillsColumns ? (way.X, way.Y) : (way.Y, way.X);
        return MathF.Abs(line) > 0.5f ? line > 0 : inLine > 0;
    }

    /// <summary>Moves every item to its cell, then leaves them to the grid again.</summary>
    public void UpdateGrid(bool animated)
    {
        SetGridEnable(false);
        InitSize();
        for (var i = 0; i < Content.ChildCount; i++) MoveItem(Content.Child(i), animated);
        EndLayoutLater();
    }

    private void EndLayoutLater() => _relayout = Tweens.Call(LayoutSeconds, EndLayout, this).IgnoringTimeScale();

    /// <summary>Not under a finger that scrolls the list.</summary>
    private void EndLayout()
    {
        if (InDrag) EndLayoutLater();
        else SetGridEnable(true);
    }

    /// <summary>At once, by the grid alone.</summary>
    public void UpdateGridNoAnction()
    {
        SetGridEnable(false);
        InitSize();
        SetGridEnable(true);
    }

    public void Clear()
    {
        for (var i = 0; i < Content.ChildCount; i++) SceneObject.Destroy(Content.Child(i));
    }

    /// <summary>
    /// The items sink out of sight, others take their places and rise. Nothing can be touched meanwhile, but a touch on what rises, or beside
    /// the list, is answered: the others hurry then. The last wish counts, and one for a hidden list waits until it is seen.
    /// </summary>
    public void LoadItemList(Action? fill)
    {
        _fill = fill ?? (static () => { });
        if (!_isLoading && IsActiveAndEnabled) StartRoutine(Reload());
    }

    private IEnumerator Reload()
    {
        using var untouched = LumoMainController.BlockTouch();
        var home = Content.Transform.LocalPosition;
        // No further than out of sight: the list stays empty for a moment only.
        var way = m_ScrollRect.Window?.Rect?.Size.Y ?? InterfaceSpace.Height;
        (_isLoading, m_ScrollRect.Enabled) = (true, false);
        var touch = new EarlyTouch(this);
        try
        {
            var sinking = Tweens.MoveLocalY(Content, home.Y - way, SlideSeconds).With(Ease.InQuad).IgnoringTimeScale();
            while (!sinking.IsEnded)
            {
                yield return null;
                if (touch.Look() && IsOver(Input.Pointer)) touch.Forget();
            }
            Clear();
            yield return null;
            touch.Look();
            SetGridEnable(true);
            // What it could still fill in rises with the rest.
            (var fill, _fill) = (_fill!, null);
            Guard.Call(fill, static f => f());
            yield return null;
            touch.Look();
            Content.Transform.LocalPosition = home;
            Open();
            home = Content.Transform.LocalPosition;
            Content.Transform.LocalPosition = home with { Y = home.Y - way };
            var rising = Tweens.MoveLocalY(Content, home.Y, SlideSeconds).With(Ease.OutQuad).IgnoringTimeScale();
            do yield return null;
            while (!touch.Look() && !rising.IsEnded);
            touch.Answer();
        }
        finally
        {
            // Also when the list is hidden meanwhile: it must not stay out of sight.
            Tweens.Cancel(Content);
            Content.Transform.LocalPosition = home;
            (_isLoading, m_ScrollRect.Enabled) = (false, true);
        }
        if (_fill is not null) StartRoutine(Reload());
    }
}
