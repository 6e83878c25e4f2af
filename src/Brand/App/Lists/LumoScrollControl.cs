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
    private const double MoveSeconds = 0.2, SlideSeconds = 0.3;

    private Tween? _relayout;
    private bool _isLoading;

    [Setting] public ScrollView m_ScrollRect = null!;

    /// <summary>On the list's content; its children are the items.</summary>
    [Setting] public GridLayout m_GridGroup = null!;

    /// <summary>Carries items that are out of the list; it lies above the list and isn't cut off by its edges.</summary>
    [Setting] public SceneObject m_DragRootObj = null!;

    /// <summary>An item that is dropped beside the list stays there; otherwise it always comes back.</summary>
    [Setting] public bool Enable_Stay_Outside;

    public SceneObject Content => m_GridGroup.Object;

    public DragMoveType DragType => (m_ScrollRect.Horizontal, m_ScrollRect.Vertical) switch
    {
        (true, true) => DragMoveType.Both,
        (_, true) => DragMoveType.Vertical,
        _ => DragMoveType.Horizontal,
    };

    /// <summary>True for a point of the screen over the list.</summary>
    public bool IsOver(Vector2 screen)
    {
        var local = Transform.ToLocal(InterfaceSpace.ToWorld(screen));
        return Object.Rect!.Contains(new Vector2(local.X, local.Y));
    }

    /// <summary>Before an item leaves: the others stay where they are until it comes back, or is dropped elsewhere.</summary>
    internal void HoldPlaces()
    {
        _relayout?.Cancel();
        m_GridGroup.Enabled = false;
    }

    /// <summary>Puts an item in at an index; it glides into its gap while the others make room.</summary>
    public void Insert(SceneObject item, int index)
    {
        item.Transform.SetParent(Content.Transform);
        item.Transform.SiblingIndex = index;
        UpdateGrid();
    }

    /// <summary>Moves every item to its cell, then leaves them to the grid again.</summary>
    public void UpdateGrid()
    {
        HoldPlaces();
        var count = Content.ChildCount;
        for (var i = 0; i < count; i++)
        {
            var item = Content.Child(i);
            var rect = InterfaceRect.For(item);
            var corner = m_GridGroup.CornerOf(i, count) + new Vector2(rect.Pivot.X, 1 - rect.Pivot.Y) * m_GridGroup.CellSize;
            var place = new Vector3(m_GridGroup.Rect.Min.X + corner.X, m_GridGroup.Rect.Max.Y - corner.Y, 0);
            Tweens.MoveLocal(item, place, MoveSeconds).With(Ease.OutQuad).IgnoringTimeScale();
        }
        _relayout = Tweens.Value(0, 1, MoveSeconds, static _ => { }, this).IgnoringTimeScale().OnComplete(() => m_GridGroup.Enabled = true);
    }

    public void Clear()
    {
        for (var i = 0; i < Content.ChildCount; i++) SceneObject.Destroy(Content.Child(i));
    }

    /// <summary>The items sink out of sight, others take their places and rise. Nothing can be touched meanwhile.</summary>
    public void LoadItemList(Action fill)
    {
        if (!_isLoading) StartRoutine(Reload(fill));
    }

    private IEnumerator Reload(Action fill)
    {
        _isLoading = true;
        LumoMainController.Instance.SetTouchEnable(false);
        m_ScrollRect.Enabled = false;
        var before = Content.Transform.LocalPosition;
        Tweens.MoveLocalY(Content, before.Y - InterfaceSpace.Height, SlideSeconds).With(Ease.InQuad);
        yield return new WaitSeconds(SlideSeconds);
        Clear();
        yield return null;
        m_GridGroup.Enabled = true;
        fill();
        yield return null;
        Content.Transform.LocalPosition = before;
        m_ScrollRect.Position = new Vector2(0, 1);
        var place = Content.Transform.LocalPosition;
        Content.Transform.LocalPosition = place with { Y = place.Y - InterfaceSpace.Height };
        Tweens.MoveLocalY(Content, place.Y, SlideSeconds).With(Ease.OutQuad);
        yield return new WaitSeconds(SlideSeconds);
        EndLoading();
    }

    /// <summary>A list that is closed while it loads must not leave the game untouchable.</summary>
    public override void OnDeactivated()
    {
        if (_isLoading) EndLoading();
    }

    private void EndLoading()
    {
        _isLoading = false;
        m_ScrollRect.Enabled = true;
        if (Alive(LumoMainController.Instance)) LumoMainController.Instance.GiveTouchBack();
    }
}
