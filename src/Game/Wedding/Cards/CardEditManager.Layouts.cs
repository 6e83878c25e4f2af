using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>How card and photographs share the screen.</summary>
public sealed partial class CardEditManager
{
    /// <summary>Screens of a greater width for their height are wide.</summary>
    private const float WideFrom = 1.5f;

    /// <summary>The least between the screen's edge and the list. A wide screen has as much air there as on both sides of the card.</summary>
    private const float Margin = 20;

    /// <summary>What the card needs with some air, and the greatest cell beside it.</summary>
    private const float BesideList = 690, LargestOfDance = 212;

    /// <summary>Above and below the photographs.</summary>
    private const int LeastPadding = 10;

    private EditState m_EditState;
    private Vector2 _arrangedFor;

    /// <summary>Of a photograph's cell.</summary>
    private float m_Size = 160;

    /// <param name="Size">Of a photograph's cell.</param>
    /// <param name="Columns">Of the list.</param>
    /// <param name="Gap">Between the cells.</param>
    /// <param name="Scale">The card's.</param>
    /// <param name="CardY">Above the screen's middle.</param>
    /// <param name="ButtonY">Above the screen's middle.</param>
    private readonly record struct Look(float Size, int Columns, float Gap, float Scale, float CardY, float ButtonY);

    /// <param name="state">All photographs of the dance are in sight at once: nobody looks for the kiss below the screen.</param>
    /// <param name="width">Of the screen.</param>
    /// <param name="isWide">See <see cref="WideFrom"/>.</param>
    private static Look LookOf(EditState state, float width, bool isWide) => (state, isWide) switch
    {
        (EditState.Dance, true) => new(Math.Min(LargestOfDance, (width - BesideList) / 3), 3, 0, 0.62f, 75, -226),
        (EditState.Dance, false) => new(150, 2, 0, 0.6f, 75, -226),
        (EditState.Game, true) => new(402, 1, 10, 0.62f, 75, -259),
        (EditState.Game, false) => new(322, 1, 10, 0.5f, 67, -230),
        (_, true) => new(300, 2, 20, 0.62f, 88, -226),
        _ => new(240, 2, 10, 0.5f, 88, -226),
    };

    public void SetDanceState() => Begin(EditState.Dance);

    public void SetPhotoState() => Begin(EditState.Photo);

    public void SetGameState() => Begin(EditState.Game);

    private void Begin(EditState state)
    {
        (m_EditState, m_OKFinish) = (state, false);
        m_List.Object.SetActive(true);
        m_ButtonRoot.SetActive(true);
        Arrange();
    }

    /// <summary>For photographs that are added afterwards.</summary>
    public void SetRawSize(float size) => m_Size = size;

    /// <summary>The window may change its shape.</summary>
    public override void OnFrame()
    {
        if (_arrangedFor != InterfaceSpace.Size && _arrangedFor != Vector2.Zero) Arrange();
    }

    private void Arrange()
    {
        var screen = _arrangedFor = InterfaceSpace.Size;
        var look = LookOf(m_EditState, screen.X, screen.X / screen.Y > WideFrom);
        m_Size = m_EditState == EditState.Dance ? Math.Min(look.Size, (screen.Y - 2 * LeastPadding) / Math.Max(1, Rows(look.Columns))) : look.Size;
        m_DragButtonList.ForEach(thumbnail => thumbnail.SetSize(m_Size));
        var grid = m_List.GridGroup;
        (grid.CellSize, grid.Spacing, grid.ConstraintCount) = (new Vector2(m_Size - 2), new Vector2(look.Gap), look.Columns);
        var width = look.Columns * (m_Size - 2 + look.Gap);
        var margin = Math.Max(Margin, (screen.X - width - CardLayout.Size.X * look.Scale) / 3);
        var rect = m_List.Object.Rect!;
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(width, 0), new Vector2(margin + width / 2, 0));

        m_CardPlace.Transform.LocalPosition = new Vector3((margin + width) / 2, 0, 0);
        m_CardRoot.Transform.LocalPosition = new Vector3(0, look.CardY, 0);
        m_CardRoot.Transform.LocalScale = new Vector3(look.Scale);
        m_ButtonRoot.Transform.LocalPosition = new Vector3(0, look.ButtonY, 0);
        SetPhotoMiddle();
    }

    private int Rows(int columns) => (m_DragButtonList.Count + columns - 1) / columns;

    /// <summary>Photographs that fit on the screen stand at the card's height, and the third of three in the middle below the others.</summary>
    public void SetPhotoMiddle()
    {
        var grid = m_List.GridGroup;
        grid.Enabled = true;
        var rows = Rows(grid.ConstraintCount);
        grid.Padding = new(0, 0, Math.Max(LeastPadding, (int)((InterfaceSpace.Height - rows * m_Size) / 2 - m_CardRoot.Transform.LocalPosition.Y)), LeastPadding);
        if (m_EditState != EditState.Photo || m_DragButtonList.Count != 3) return;
        Canvas.UpdateAll();
        grid.Enabled = false;
        var third = m_DragButtonList[2].Transform;
        third.Position = third.Position with { X = (m_DragButtonList[0].Transform.Position.X + m_DragButtonList[1].Transform.Position.X) / 2 };
    }
}
