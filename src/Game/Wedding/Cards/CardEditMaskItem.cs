using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// A photograph that the player has put on the card, in one of its places. Dragged, it shrinks to a small square copy; where that was let
/// go is for the editor to judge.
/// </summary>
public sealed class CardEditMaskItem : LumoUIDragButton
{
    /// <summary>Side of the copy under the finger, in layout units: at least, and of a large photograph.</summary>
    public const float m_Size = 110;
    private const float LargestSize = 190;

    /// <summary>Of the copy's white edge.</summary>
    public const float Border = 5;

    private const double LiftSeconds = 0.15, FallSeconds = 0.36;

    [Setting] public TextureImage m_RawIamge = null!;
    [Setting] public TextureImage m_DragRawImage = null!;

    /// <summary>Carries the copy while it is dragged.</summary>
    [Setting] public SceneObject? m_DragParent;

    private Vector2? _drop;
    private SceneObject? _falling;

    public int Index { get; private set; }

    public bool IsUsed => RawTexture is not null;

    public Texture? RawTexture => m_RawIamge.Source;

    public InterfaceRect TouchRectTransform => Object.Rect!;

    public Action<CardEditMaskItem>? OnDragStartAction { get; set; }

    /// <summary>It was let go at a point of the screen.</summary>
    public Action<CardEditMaskItem, Vector3>? OnDragEndAction { get; set; }

    public Action<CardEditMaskItem>? OnTapAction { get; set; }

    /// <summary>Whether something takes it there; otherwise it flies home.</summary>
    public Predicate<Vector2>? CanDrop { get; set; }

    public override Vector2? Goal => null;

    /// <summary>Lies over a place of the card.</summary>
    public void Init(int index, TextureImage place)
    {
        Index = index;
        Object.Rect!.Size = place.Rect.Size;
        m_DragTrans!.SetActive(false);
    }

    /// <summary>None empties it.</summary>
    public void SetTexture(Texture? texture)
    {
        BeStill();
        m_RawIamge.ShowFilling(texture);
        SetDragTexture(texture);
    }

    public void SetDragTexture(Texture? texture) => m_DragRawImage.ShowFilling(texture);

    /// <summary>Frees the photograph.</summary>
    public void ClearTexture() => m_RawIamge.Clear();

    protected override void OnClick()
    {
        base.OnClick();
        OnTapAction?.Invoke(this);
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!IsUsed || m_InDrag) return;
        base.OnQVDragStart(e);
        _drop = null;
        BeStill();
        PlayDragAnimation(e);
        m_RawIamge.Object.SetActive(false);
        OnDragStartAction?.Invoke(this);
    }

    /// <summary>From its size and shape on the card to a small square.</summary>
    private void PlayDragAnimation(PointerEvent e)
    {
        var copy = m_DragTrans!;
        var shape = Object.Rect!.Size;
        var side = Math.Min(shape.X, shape.Y);
        copy.SetActive(true);
        copy.Rect!.Size = new Vector2(side);
        var seen = side * Transform.WorldScale.X / InterfaceSpace.Scale;
        m_LiftedSize = Math.Clamp(seen, m_Size, LargestSize) / seen;
        Lift(e);
        if (m_DragParent is not null) Hang(m_DragParent);
        Tweens.Value(0, 1, LiftSeconds, share =>
        {
            copy.Rect.Size = Vector2.Lerp(shape, new Vector2(side), share);
            SetDragTexture(RawTexture);
        }, m_DragRawImage);
    }

    protected override void OnQVDragEnd(PointerEvent e)
    {
        _drop = e.Position;
        m_EnableBackAnimation = CanDrop?.Invoke(e.Position) != true;
        Hang(Object);
        base.OnQVDragEnd(e);
    }

    protected override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        m_DragTrans!.SetActive(false);
        m_RawIamge.Object.SetActive(true);
        if (_drop is not { } point) return;
        _drop = null;
        OnDragEndAction?.Invoke(this, new Vector3(point, 0));
    }

    /// <summary>Of its place, as a print that lies above the card.</summary>
    public Vector2 PrintSize => Object.Rect!.Size * (Transform.WorldScale.X / m_DragParent!.Transform.WorldScale.X) + new Vector2(2 * Border);

    /// <summary>The photograph comes as a print from a point of the world, above the whole card, and takes the shape of its place.</summary>
    /// <param name="before">The print's size there.</param>
    public void FallFrom(Vector3 start, Vector2 before)
    {
        BeStill();
        if (m_DragParent is null) return;
        _falling = Fly(RawTexture, (start, before), (Transform.Position, PrintSize), PlayPutDown);
        m_RawIamge.Object.SetActive(false);
    }

    /// <summary>The photograph that lay here is home in the list, and flies there.</summary>
    public void FlyTo(CardEditDragButton home)
    {
        if (m_DragParent is null || home.EditTexture is not { } photograph) return;
        home.SetArrived(false);
        SceneObject? print = null;
        print = Fly(photograph, (Transform.Position, PrintSize), (home.Transform.Position, home.PrintSize), () =>
        {
            SceneObject.Destroy(print!);
            if (Alive(home)) home.SetArrived(true);
        });
    }

    private SceneObject Fly(Texture? photograph, (Vector3 Place, Vector2 Size) from, (Vector3 Place, Vector2 Size) to, Action arrived)
    {
        var print = SceneObject.Instantiate(m_DragTrans!, m_DragParent!);
        print.Transform.LocalScale = Vector3.One;
        print.SetActive(true);
        var picture = print.GetInChildren<TextureImage>()!;
        Lay(0);
        Tweens.Value(0, 1, FallSeconds, Lay, picture).With(Ease.InOutQuad).OnComplete(arrived);
        return print;

        void Lay(float share)
        {
            print.Transform.Position = Vector3.Lerp(from.Place, to.Place, share);
            print.Rect!.Size = Vector2.Lerp(from.Size, to.Size, share);
            picture.ShowFilling(photograph);
        }
    }

    public void PlayPutDown()
    {
        BeStill();
        m_RawIamge.Object.PlayPutDown(m_Size);
    }

    /// <summary>At once in its place.</summary>
    public void BeStill()
    {
        if (_falling is not null)
        {
            SceneObject.Destroy(_falling);
            _falling = null;
            m_RawIamge.Object.SetActive(true);
        }
        Tweens.Cancel(m_RawIamge.Object);
        Tweens.Cancel(m_DragRawImage);
        (m_RawIamge.Transform.LocalScale, m_RawIamge.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
    }
}
