using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>How card and photographs share the screen.</summary>
public sealed partial class CardEditManager
{
    /// <summary>Screens of a greater width for their height are wide.</summary>
    private const float WideFrom = 1.5f;

    /// <summary>The least between the screen's edge and the list. A wide screen has as much air there as on both sides of the card.</summary>
    private const float Margin = 20, NarrowMargin = 14;

    /// <summary>What the card needs with some air, and the greatest cell beside it.</summary>
    private const float BesideList = 690, LargestOfDance = 212;

    /// <summary>Of a photograph's longer side, on a screen that isn't wide: larger ones would lie straight.</summary>
    private const float LargestOfNarrowDance = 199;

    /// <summary>The least for the card beside the dance's photographs, on a screen that isn't wide.</summary>
    private const float LeastScale = 0.5f;

    /// <summary>Above and below the photographs.</summary>
    private const int LeastPadding = 10;

    private EditState m_EditState;
    private Vector2 _arrangedFor;

    /// <summary>Of a photograph's cell.</summary>
    private float m_Size = 160;

    /// <summary>Of the smallest frame around all photographs, when the longer side of each is 1.</summary>
    private Vector2 _shape = Vector2.One;

    /// <param name="Size">Of a photograph's cell.</param>
    /// <param name="Columns">Of the list.</param>
    /// <param name="Gap">Between the cells.</param>
    /// <param name="Scale">The card's.</param>
    /// <param name="CardY">Above the screen's middle.</param>
    /// <param name="ButtonY">Above the screen's middle.</param>
    private readonly record struct Look(float Size, int Columns, float Gap, float Scale, float CardY, float ButtonY);

    /// <param name="state">All photographs of the dance are in sight at once: nobody looks for the kiss below the screen.</param>
    /// <param name="screen">Its size.</param>
    /// <param name="isWide">See <see cref="WideFrom"/>.</param>
    private Look LookOf(EditState state, Vector2 screen, bool isWide) => (state, isWide) switch
    {
        (EditState.Dance, true) => new(Math.Min(Math.Min(LargestOfDance, (screen.X - BesideList) / 3), (screen.Y - 2 * LeastPadding) / Rows(3)), 3, 0, 0.62f, 75, -226),
        (EditState.Dance, false) => LookOfNarrowDance(screen),
        (EditState.Game, true) => new(402, 1, 10, 0.62f, 75, -259),
        (EditState.Game, false) => new(322, 1, 10, 0.5f, 67, -230),
        (_, true) => new(300, 2, 20, 0.62f, 88, -226),
        _ => new(240, 2, 10, 0.5f, 88, -226),
    };

    /// <summary>In as many columns as leave no photograph alone in the last row, or else make them largest. The card takes what is left.</summary>
    private Look LookOfNarrowDance(Vector2 screen)
    {
        const float gap = -8, air = CardEditDragButton.Border - 2 + gap;
        var room = screen - new Vector2(3 * NarrowMargin + CardLayout.Size.X * LeastScale, 2 * LeastPadding);
        var (_, side, columns) = new[] { 2, 3 }.Max(columns =>
        {
            var most = (room / new Vector2(columns, Rows(columns)) - new Vector2(air)) / _shape;
            return (m_DragButtonList.Count % columns == 0, Math.Min(Math.Min(most.X, most.Y), LargestOfNarrowDance), columns);
        });
        var left = screen.X - 3 * NarrowMargin - columns * (side * _shape.X + air);
        return new(side + CardEditDragButton.Border, columns, gap, Math.Min(0.6f, left / CardLayout.Size.X), 75, -226);
    }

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
        var isWide = screen.X / screen.Y > WideFrom;
        _shape = isWide || m_EditState != EditState.Dance
            ? Vector2.One
            : m_DragButtonList.Select(static t => t.PrintSize / t.m_Size).Aggregate(new Vector2(0.5f), Vector2.Max);
        var look = LookOf(m_EditState, screen, isWide);
        m_Size = look.Size;
        m_DragButtonList.ForEach(thumbnail => thumbnail.SetSize(m_Size));
        var grid = m_List.GridGroup;
        grid.CellSize = (m_Size - CardEditDragButton.Border) * _shape + new Vector2(CardEditDragButton.Border - 2);
        (grid.Spacing, grid.ConstraintCount, grid.CentersLastRow) = (new Vector2(look.Gap), look.Columns, true);
        var width = look.Columns * (grid.CellSize.X + look.Gap);
        var margin = Math.Max(isWide ? Margin : NarrowMargin, (screen.X - width - CardLayout.Size.X * look.Scale) / 3);
        var rect = m_List.Object.Rect!;
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(width, 0), new Vector2(margin + width / 2, 0));

        m_CardPlace.Transform.LocalPosition = new Vector3((margin + width) / 2, 0, 0);
        m_CardRoot.Transform.LocalPosition = new Vector3(0, look.CardY, 0);
        m_CardRoot.Transform.LocalScale = new Vector3(look.Scale);
        m_ButtonRoot.Transform.LocalPosition = new Vector3(0, look.ButtonY, 0);
        m_ButtonOk.stickerPlace!.Transform.Position = m_ButtonOk.Transform.Position;
        SetPhotoMiddle();
    }

    private int Rows(int columns) => Math.Max(1, (m_DragButtonList.Count + columns - 1) / columns);

    /// <summary>Photographs that fit on the screen stand at the card's height; more of them begin where the card does.</summary>
    public void SetPhotoMiddle()
    {
        var grid = m_List.GridGroup;
        var height = Rows(grid.ConstraintCount) * (grid.CellSize.Y + grid.Spacing.Y) - grid.Spacing.Y;
        var card = CardLayout.Size.Y * m_CardRoot.Transform.LocalScale.Y;
        var above = (InterfaceSpace.Height - Math.Min(height, card)) / 2 - m_CardRoot.Transform.LocalPosition.Y;
        grid.Padding = new(0, 0, (int)Math.Max(LeastPadding, Math.Min(above, InterfaceSpace.Height - height - LeastPadding)), LeastPadding);
    }
}
