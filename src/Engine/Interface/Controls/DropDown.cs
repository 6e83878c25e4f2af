/*
 * Keeps the index of the chosen option, shows its text in the label and builds a list of rows
 * while it is open. Open creates that list anew from Options under the nearest canvas, and Close
 * destroys it, so nothing in it outlives a choice. A click on a row sets Value, which updates the
 * label and raises Changed before the list goes. A click elsewhere reaches the clear image that
 * fills the canvas and only closes the list.
 */
using System.Numerics;

namespace Engine;

/// <summary>One choice of several. A click opens the list below it; the next click, wherever it lands, closes it again.</summary>
public sealed class DropDown : Control, IPointerClick
{
    private int _value;
    private SceneObject? _list;

    public event Action<int>? Changed;

    [Setting] public List<string> Options { get; set; } = [];

    /// <summary>Shows the chosen option; the rows of the list look like it.</summary>
    [Setting] public Text? Label { get; set; }

    /// <summary>How many rows the list shows before it scrolls.</summary>
    [Setting] public int MostRows { get; set; } = 7;

    public bool IsOpen => Alive(_list);

    /// <summary>The index of the chosen option.</summary>
    [Setting]
    public int Value
    {
        get => _value;
        set
        {
            // Choosing the same option again raises nothing. The index isn't checked here;
            // ShowChoice shows an empty label for one outside the options.
            if (_value == value) return;
            _value = value;
            ShowChoice();
            Changed?.Invoke(value);
        }
    }

    public override void OnCreated()
    {
        base.OnCreated();
        ShowChoice();
    }

    public override void OnDeactivated()
    {
        base.OnDeactivated();
        // The list hangs below the canvas and not below this object, so it wouldn't vanish along
        // with it.
        Close();
    }

    public void SetOptions(IEnumerable<string> options)
    {
        // Copies the options, so later changes to the caller's collection don't reach this one.
        // The chosen index stays, and Changed isn't raised even if its text is now another.
        Options = [.. options];
        ShowChoice();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsUsable) return;
        if (IsOpen) Close();
        else Open();
    }

    private void Open()
    {
        if (Options.Count == 0 || GetInParents<Canvas>() is not { } canvas) return;
        var own = InterfaceRect.For(Object);
        _list = new SceneObject("Choices", canvas.Object);
        InterfaceRect.For(_list).Fill();
        // Over everything, so that a click beside the list only closes it.
        _list.Add<Canvas>(c => c.Order = canvas.Order + 1000);
        _list.Add<Image>(i => i.Color = Color.Clear);
        _list.Add<EventTrigger>(t => t.On(PointerEventKind.Click, _ => Close()));
        // With rows 40 high, 10 options and MostRows 7, the window is 280 high and the rows inside
        // it are 400, which leaves 120 to scroll.
        var window = Child(_list, "Window", own.Size with { Y = own.Size.Y * Math.Min(Options.Count, MostRows) });
        // The window's pivot is its upper left corner, so placing it at this control's lower left
        // corner makes the list hang right below.
        window.Transform.Position = Transform.ToWorld(new Vector3(own.Min, 0));
        window.Add<Mask>();
        window.Add<Image>();
        var rows = Child(window, "Rows", own.Size with { Y = own.Size.Y * Options.Count });
        rows.Add<VerticalLayout>();
        window.Add<ScrollView>(s => (s.Content, s.Movement) = (rows, ScrollMovement.Clamped));
        for (var i = 0; i < Options.Count; i++) AddRow(rows, i, own.Size);
    }

    /// <summary>Hangs from its parent's upper left corner.</summary>
    private static SceneObject Child(SceneObject parent, string name, Vector2 size)
    {
        var child = new SceneObject(name, parent);
        var rect = InterfaceRect.For(child);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        (rect.SizeDelta, rect.AnchoredPosition) = (size, Vector2.Zero);
        return child;
    }

    private void AddRow(SceneObject rows, int index, Vector2 size)
    {
        var row = Child(rows, Options[index], size);
        row.Add<Image>(i => i.Color = index == _value ? new Color(0.93f, 0.89f, 0.98f) : Color.White);
        // The index is a parameter and not the loop's variable, so each row's handler keeps its
        // own number.
        row.Add<Button>().Clicked += () =>
        {
            Value = index;
            Close();
        };
        var text = new SceneObject("Text", row);
        InterfaceRect.For(text).Fill(8);
        text.Add<Text>(t =>
        {
            (t.Content, t.CatchesTouches, t.SmallestSize) = (Options[index], false, 12);
            if (Alive(Label)) (t.Font, t.Size, t.Color, t.Align) = (Label.Font, Label.Size, Label.Color, Label.Align);
        });
    }

    private void Close()
    {
        SceneObject.Destroy(_list);
        _list = null;
    }

    private void ShowChoice()
    {
        if (Alive(Label)) Label.Content = _value >= 0 && _value < Options.Count ? Options[_value] : "";
    }
}
