using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>A place of the dance, for one move. A tap empties it; its move can be dragged to another place, or away.</summary>
public sealed class ContestStepSelectItem : LumoUIDragButton
{
    /// <summary>Says that a tap empties it.</summary>
    [Setting] public SceneObject m_ClearButton = null!;
    [Setting] public Image m_ImageIcon = null!;
    [Setting] public Image m_ImageBg = null!;

    /// <summary>Carries the move's picture under the finger, above everything else.</summary>
    [Setting] public SceneObject m_DragRoot = null!;
    [Setting] public ContestStepSelectState m_SelectState = null!;
    [Setting] public Sprite m_SpriteSelect = null!;
    [Setting] public Sprite m_SpriteUnslect = null!;

    private SceneObject _home = null!;

    /// <summary>None in an empty place.</summary>
    public ContestStepData? StepData { get; private set; }

    /// <summary>Its move was let go there.</summary>
    public Action<ContestStepSelectItem, Vector2>? OnDragEndAction { get; set; }

    public Action? OnClearAction { get; set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _home = Dragged.Parent!;
        Show();
    }

    public void SetStepData(ContestStepData? stepData)
    {
        if (stepData is null)
        {
            Clear();
            return;
        }
        StepData = stepData;
        m_ImageIcon.Sprite = Resources.Load<Sprite>(stepData.TexturePath);
        Show();
        m_ImageIcon.Transform.LocalScale = new Vector3(0.6f);
        Tweens.Scale(m_ImageIcon.Object, Vector3.One, 0.5).With(Ease.OutElastic);
    }

    public void Clear()
    {
        if (StepData is null) return;
        StepData = null;
        Show();
        OnClearAction?.Invoke();
    }

    private void Show()
    {
        var isFilled = StepData is not null;
        m_ImageIcon.Object.SetActive(isFilled);
        m_ClearButton.SetActive(isFilled);
        m_SelectState.SetSelectEnable(isFilled);
        m_ImageBg.Sprite = isFilled ? m_SpriteSelect : m_SpriteUnslect;
    }

    public bool Contains(Vector2 screenPos) => Get<DropPlace>()!.Contains(screenPos);

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (StepData is null) return;
        base.OnQVDragStart(e);
        Lift(e);
        Hang(m_DragRoot);
        m_ClearButton.SetActive(false);
        m_SelectState.SetSelectEnable(false);
    }

    /// <summary>Wherever it is let go, it goes in there, and what belongs here now appears here.</summary>
    protected override bool OnDrop(Vector2 screen)
    {
        base.OnDrop(screen);
        OnDragEndAction?.Invoke(this, screen);
        return true;
    }

    protected override void BeHome()
    {
        Hang(_home);
        Dragged.Transform.LocalPosition = Vector3.Zero;
        Show();
    }

    protected override void OnClick()
    {
        base.OnClick();
        Clear();
    }
}
