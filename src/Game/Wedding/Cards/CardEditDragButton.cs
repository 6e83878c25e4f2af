using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A photograph that waits beside the card. Its cell stays when the photograph is taken out or lies on the card.</summary>
public sealed class CardEditDragButton : LumoScrollDragButton
{
    /// <summary>Of the photograph under the finger, in layout units: it hides neither itself nor the card.</summary>
    private const float LargestLifted = 210;

    /// <summary>Around the photograph in its cell.</summary>
    public const float Border = 20;

    /// <summary>The decoration fits a cell of this size.</summary>
    private const float IconCell = 445;

    private const float SmallSize = 200;

    /// <summary>In degrees.</summary>
    private static readonly float[] Turns = [-3, 2, 3, -2, 1, -2];

    [Setting] public SceneObject m_EmptyBG = null!;
    [Setting] public SceneObject m_GreyIcon = null!;
    [Setting] public TextureImage m_RawIamge = null!;

    private SceneObject? m_DragParent;
    private Texture? m_Texture;
    private Vector2? _drop;

    /// <summary>Side of the photograph.</summary>
    public float m_Size { get; private set; } = 120;

    /// <summary>It shows a photograph of any shape whole.</summary>
    public Vector2 PrintSize => m_Texture is { } photograph
        ? new Vector2(photograph.Width, photograph.Height) * (m_Size / Math.Max(photograph.Width, photograph.Height))
        : new Vector2(m_Size);

    /// <summary>Its photograph went onto the card.</summary>
    public bool IsUsed { get; private set; } = true;

    public Texture? EditTexture => IsUsed ? null : m_Texture;

    /// <summary>Photographs of the card are dropped on it.</summary>
    public InterfaceRect TouchRectTransform => m_EmptyBG.Rect!;

    public Action<CardEditDragButton>? OnDragStartAction { get; set; }

    /// <summary>It was let go at a point of the screen.</summary>
    public Action<CardEditDragButton, Vector2>? OnDragEndAction { get; set; }

    public Action<CardEditDragButton>? OnTapAction { get; set; }

    /// <inheritdoc cref="CardEditMaskItem.CanDrop"/>
    public Predicate<Vector2>? CanDrop { get; set; }

    private SceneObject Print => m_DragTrans!;

    public static CardEditDragButton Create(SceneObject parent) =>
        LumoLoad.Instantiate<CardEditDragButton>("cardedit_item", parent, TransStayOption.Local)!;

    /// <summary>Carries the photograph while it is dragged, instead of its list.</summary>
    public void SetDragParent(SceneObject parent) => m_DragParent = parent;

    /// <param name="size">Of the cell.</param>
    public void SetSize(float size)
    {
        m_Size = size - Border;
        m_GreyIcon.Transform.LocalScale = new Vector3(size / IconCell);
        m_LiftedSize = Math.Min(1, LargestLifted / m_Size);
        ShowPhotograph();
    }

    /// <summary>None empties it.</summary>
    public void SetTexture(Texture? texture)
    {
        if (texture is null)
        {
            Clear();
            return;
        }
        m_Texture = texture;
        IsUsed = false;
        Show();
        ShowPhotograph();
    }

    public void SetEditTexture(CardEditTexture? record) => SetTexture(record?.texture);

    /// <summary>The photograph is somewhere else now.</summary>
    public void Clear()
    {
        IsUsed = true;
        Show();
        ShowPhotograph();
    }

    private void ShowPhotograph()
    {
        Print.Rect!.Size = m_EmptyBG.Rect!.Size = PrintSize;
        m_RawIamge.ShowFilling(EditTexture);
    }

    private void Show()
    {
        BeStill();
        Print.SetActive(!IsUsed);
        m_EmptyBG.SetActive(IsUsed);
        // An empty cell scrolls its list.
        m_EnableMove = !IsUsed;
    }

    /// <summary>The photograph was taken from here, and nothing else lies here now.</summary>
    public bool IsHomeOf(Texture? photograph) => IsUsed && m_Texture == photograph;

    /// <summary>Until it comes flying, its cell is empty.</summary>
    public void SetArrived(bool isHere)
    {
        Print.SetActive(isHere && !IsUsed);
        m_EmptyBG.SetActive(!isHere || IsUsed);
        if (isHere) PlayPutDown();
    }

    /// <summary>Frees the photograph unless it lies on the card.</summary>
    public void DestroyTexture()
    {
        if (!IsUsed) ClearTexture();
    }

    /// <summary>Frees the photograph wherever it is.</summary>
    public void ClearTexture()
    {
        m_Texture?.Release();
        m_Texture = null;
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (!IsUsed) OnTapAction?.Invoke(this);
    }

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        _drop = null;
        m_EmptyBG.SetActive(true);
        OnDragStartAction?.Invoke(this);
    }

    protected override void OnQVDragMove(PointerEvent e)
    {
        var wasOut = IsOut;
        base.OnQVDragMove(e);
        if (!wasOut && IsOut && m_DragParent is not null) Hang(m_DragParent);
    }

    protected override void OnQVDragEnd(PointerEvent e)
    {
        if (IsOut)
        {
            _drop = e.Position;
            m_EnableBackAnimation = CanDrop?.Invoke(e.Position) != true;
        }
        base.OnQVDragEnd(e);
    }

    /// <summary>The editor decides what takes it, see <see cref="OnDragEndAction"/>.</summary>
    protected override bool OnDrop(Vector2 screen) => false;

    protected override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        m_EmptyBG.SetActive(IsUsed);
        if (_drop is not { } point) return;
        _drop = null;
        OnDragEndAction?.Invoke(this, point);
    }

    /// <summary>The photographs are laid out one after the other, small ones a little crooked.</summary>
    /// <param name="order">From 0.</param>
    public void Lie(int order)
    {
        Print.Transform.LocalEuler = new Vector3(0, 0, m_Size < SmallSize ? Turns[order % Turns.Length] : 0);
        Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(Object, Vector3.One, 0.4).With(Ease.OutBack).After(order * 0.07);
    }

    public void PlayPutDown()
    {
        BeStill();
        m_RawIamge.Object.PlayPutDown(m_Size);
    }

    private void BeStill()
    {
        Tweens.Cancel(m_RawIamge.Object);
        m_RawIamge.Transform.LocalScale = Vector3.One;
    }
}
