/*
 * Takes the frame's typed characters while it has the focus, and shows the text, the placeholder
 * and a blinking caret. A click asks EventSystem for the focus, FocusChanged reports gain and
 * loss, and OnFrame passes Input.Typed on to Type. Type edits a local copy and assigns Value once,
 * so Changed is raised at most once for a frame's typing. Show brings label, placeholder and caret
 * in line with the text and the focus, and must run after either changes.
 */
using System.Numerics;

namespace Engine;

/// <summary>A line that the player types into once it is clicked.</summary>
public sealed class TextInput : Control, IPointerClick
{
    private const double BlinkSeconds = 0.5;

    private string _value = "";
    private SceneObject? _caret;
    /// <summary>
    /// Start of the caret's blinking; typing sets it anew, so the caret stays visible while the
    /// player types.
    /// </summary>
    private double _focusedAt;

    public event Action<string>? Changed;

    /// <summary>Enter was pressed, or the player clicked elsewhere.</summary>
    public event Action<string>? Ended;

    /// <summary>Enter was pressed: the player is done.</summary>
    public event Action<string>? Entered;

    /// <summary>Shows what is typed. What its typeface can't show can't be typed.</summary>
    [Setting] public Text? Label { get; set; }

    /// <summary>Shown while nothing is typed.</summary>
    [Setting] public SceneObject? Placeholder { get; set; }

    /// <summary>Most characters; 0 for no limit.</summary>
    [Setting] public int MaxLength { get; set; }

    [Setting]
    public string Value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            // Null is kept as an empty text, so the other methods needn't check for it.
            _value = value ?? "";
            Show();
            Changed?.Invoke(_value);
        }
    }

    public bool IsFocused => EventSystem.Focused == this;

    public void Focus() => EventSystem.Focus(this);

    public override void OnCreated()
    {
        base.OnCreated();
        if (Alive(Label)) Label.HasMarks = false;
        Show();
    }

    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (IsFocused) EventSystem.Focus(null);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) Focus();
    }

    internal void FocusChanged(bool focused)
    {
        _focusedAt = Time.RealNow;
        Show();
        if (!focused) Ended?.Invoke(_value);
    }

    public override void OnFrame()
    {
        if (!IsFocused) return;
        if (Input.Typed.Length > 0) Type(Input.Typed);
        // Focus is asked again because Type may just have given it up. The caret shows in the
        // first half of each second: at 0.3 it is seen, at 0.7 it isn't.
        if (Alive(_caret)) _caret.SetActive(IsFocused && (Time.RealNow - _focusedAt) % (BlinkSeconds * 2) < BlinkSeconds);
    }

    private void Type(string typed)
    {
        // Only what comes before the first Enter counts: "ab\bc\nd" gives "ac", and the "d" is
        // dropped.
        var value = _value;
        var end = typed.IndexOf('\n');
        foreach (var rune in (end < 0 ? typed : typed[..end]).EnumerateRunes())
        {
            if (rune.Value == '\b') value = WithoutLast(value);
            else if (rune.Value >= ' ' && CanShow(rune.Value) && (MaxLength <= 0 || CountOf(value) < MaxLength)) value += rune.ToString();
        }
        _focusedAt = Time.RealNow;
        // Set before the focus goes, so that the handlers of the end get the finished text.
        Value = value;
        if (end < 0) return;
        EventSystem.Focus(null);
        Entered?.Invoke(_value);
    }

    private bool CanShow(int character) => !Alive(Label) || (Label.Font ?? Font.Default).Has(character);

    /// <summary>
    /// Counts what a reader sees as one character, so a letter with a separate accent uses up one
    /// place of MaxLength.
    /// </summary>
    private static int CountOf(string value) => new System.Globalization.StringInfo(value).LengthInTextElements;

    /// <summary>
    /// Removes a whole visible character; cutting a single char could leave half of a surrogate
    /// pair.
    /// </summary>
    private static string WithoutLast(string value)
    {
        var starts = System.Globalization.StringInfo.ParseCombiningCharacters(value);
        return starts.Length == 0 ? "" : value[..starts[^1]];
    }

    private void Show()
    {
        if (!Alive(Label) || !Object.IsLive) return;
        Label.Content = _value;
        if (Alive(Placeholder)) Placeholder.SetActive(_value.Length == 0 && !IsFocused);
        if (IsFocused) PlaceCaret(Label);
        else if (Alive(_caret)) _caret.SetActive(false);
    }

    private void PlaceCaret(Text label)
    {
        // Made when first needed and then only hidden and shown; if it was destroyed, a new one is
        // made.
        if (!Alive(_caret))
        {
            _caret = new SceneObject("Caret", label.Object) { Layer = label.Object.Layer };
            _caret.Add<Image>(i => i.CatchesTouches = false);
        }
        _caret.Get<Image>()!.Color = label.Color;
        var rect = InterfaceRect.For(_caret);
        // The remainder gives side 0, 0.5 or 1. For a text 100 wide, the caret then sits 103, 53
        // or 3 units from that anchor, which is 3 past the text's right end each time.
        var (side, (width, letters)) = ((int)label.Align % 3 / 2f, label.Shown);
        rect.AnchorMin = rect.AnchorMax = new Vector2(side, 0.5f);
        rect.SizeDelta = new Vector2(3, letters * 1.1f);
        rect.AnchoredPosition = new Vector2(width * (1 - side) + 3, 0);
    }
}
