/*
 * Keeps log lines in a list of text pages and shows one of them in a panel that can be opened over
 * the game. Warnings and errors arrive through OnWritten, which moves them to the main thread;
 * other code calls the static SetText, SetWarning or SetError. All of them end in AppendLine,
 * which writes to the newest page and only marks the text as stale. UpdateTextCoro redraws a stale
 * text twice a second, unless a filter is set, in which case UpdateFilter decides what is seen.
 * The page keys switch between following the newest page and reading an older one.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Engine;
using Zelvora.Kernel;

namespace Game.Debug;

/// <summary>
/// Coloured log lines over the game, in pages that can be filtered. It shows the engine's warnings and errors, and whatever code gives it.
/// Without one in the run, its static operations do nothing.
/// </summary>
public sealed class DebugLoadingView : Component
{
    private const int MAX_PAGES = 8;
    private const string ErrorMark = ":Error:";

    private static readonly Color Yellow = Color.Hex("#FFEB04"), Red = Color.Hex("#FF0000");

    private readonly List<StringBuilder> _debugDataList = [];
    private StringBuilder _debugData = new();
    /// <summary>
    /// _currentPage counts from 0 and is -1 only until the first page exists. While _isPaging is
    /// false it is the index of the last page, the one that _debugData writes to.
    /// </summary>
    private int _lineCount, _currentPage = -1;
    private bool _isPaging, _isFiltering, _refreshText;
    private string[]? _filteredArr;
    private string _visibleData = "", extraInfo = "";
    private double _firstLogDate, _firstExtraInfoDate;

    [Setting] public Text text = null!;
    [Setting] public Text currentPageText = null!;
    [Setting] public SceneObject debugPanel = null!;
    [Setting] public Button button = null!;
    [Setting] public ScrollView scrollRect = null!;
    [Setting] public Button pageLeft = null!;
    [Setting] public Button pageRight = null!;
    [Setting] public Text? extraInfoText;

    [Setting] public TextInput filter = null!;
    [Setting] public Toggle colorFilter = null!;
    [Setting] public Toggle scrollLock = null!;

    /// <summary>Lines of a page.</summary>
    [Setting] public int maxLines = 100;

    /// <summary>Shows <see cref="SetExtraLoadingInfo"/>.</summary>
    [Setting] public bool _debugActive;

    public static DebugLoadingView? Instance { get; private set; }

    /// <summary>Each refresh goes to the top.</summary>
    public bool ScrollLockActive { get; set; }

    /// <summary>The filter colours lines instead of hiding the others.</summary>
    public bool ColorFilter { get; set; }

    /// <summary>What is being written, or the page that the user has turned to.</summary>
    public string CurrentDebugData => (_isPaging ? _debugDataList[_currentPage] : _debugData).ToString();

    static DebugLoadingView() => Host.OnReset(static () => Instance = null);

    public static string GetDefaultParams() => "";

    public override void OnCreated()
    {
        if (Object.Parent is null) Object.KeepAcrossScenes();
        Instance = this;
        Log.Written += OnWritten;
        AtEnd(() =>
        {
            Log.Written -= OnWritten;
            // A later view may have taken over Instance, and the end of this one must not clear
            // that.
            if (Instance == this) Instance = null;
        });
        ResetDebug();
    }

    public override void OnFirstFrame()
    {
        button.Clicked += ToggleLogPanel;
        pageLeft.Clicked += PageLeft;
        pageRight.Clicked += PageRight;
        filter.Changed += UpdateFilter;
        colorFilter.Changed += isOn =>
        {
            ColorFilter = isOn;
            UpdateFilter(filter.Value);
        };
        scrollLock.Changed += isOn => ScrollLockActive = isOn;
    }

    /// <summary>A routine ends whenever the object is hidden.</summary>
    public override void OnActivated() => StartRoutine(UpdateTextCoro());

    /// <summary>
    /// Starts a fresh page and counts the seconds of new lines from now. Earlier pages stay in the
    /// list. ShowPages comes last because AddStringBuilder shows the page keys as soon as there are
    /// two pages; they return with the next page that fills up.
    /// </summary>
    public void ResetDebug()
    {
        (_firstLogDate, _refreshText) = (Time.RealNow, true);
        AddStringBuilder();
        ShowPages(false);
    }

    private IEnumerator UpdateTextCoro()
    {
        while (true)
        {
            // However many lines came in the last half second, the page is turned into a string
            // only once. With a filter set, the text is left as UpdateFilter made it.
            if (_refreshText)
            {
                _refreshText = false;
                if (!_isFiltering) Show(CurrentDebugData);
                if (ScrollLockActive) ScrollTo(1);
                scrollRect.Position = scrollRect.Position with { X = 0 };
            }
            if (extraInfoText is not null && extraInfo.Length > 0)
                extraInfoText.Content = string.Create(CultureInfo.InvariantCulture, $"{extraInfo} {Time.RealNow - _firstExtraInfoDate:0.00}");
            yield return new WaitRealSeconds(0.5);
        }
    }

    public static void SetText(string text) => SetText(text, Color.White);

    public static void SetText(string text, Color color)
    {
        if (text.Length == 0 || Instance is not { } view) return;
        // Checked before the line is added, so a new page is opened only when there is a line to
        // put on it.
        if (view._lineCount > view.maxLines) view.AddStringBuilder();
        view.AppendLine(text, color);
    }

    public static void SetWarning(string text) => SetText(text, Yellow);

    public static void SetError(string text) => SetText(text, Red);

    private void AppendLine(string text, Color color)
    {
        // A line written 12.3 seconds after the last reset starts with "12.30:", whatever the
        // culture of the device.
        var line = string.Create(CultureInfo.InvariantCulture, $"{Time.RealNow - _firstLogDate:0.00}:{text}");
        _debugData.Append(color == Color.White ? line : Paint(line, color)).Append('\n');
        _refreshText = true;
        _lineCount++;
    }

    private static string Paint(string line, Color color) => $"<color=#{ColorUtils.ColorToHex(color.ToBytes(), alpha: false)}>{line}</color>";

    /// <summary>
    /// Beyond MAX_PAGES the oldest page is dropped and every index moves down by one. With a ninth
    /// page, a user reading index 3 is moved to index 2, which holds the same text and is shown as
    /// "3/8". Whoever read index 0 gets the next oldest page, since theirs is gone. A user who
    /// isn't paging is taken to the new page.
    /// </summary>
    private void AddStringBuilder()
    {
        _debugDataList.Add(_debugData = new StringBuilder());
        if (_debugDataList.Count > MAX_PAGES)
        {
            _debugDataList.RemoveAt(0);
            // The user goes on reading the same page.
            if (_isPaging) SetCurrentPage(Math.Max(0, _currentPage - 1));
        }
        _lineCount = 0;
        ScrollTo(0);
        if (!_isPaging) SetCurrentPage(_debugDataList.Count - 1);
        if (_debugDataList.Count > 1) ShowPages(true);
    }

    private void ShowPages(bool areSeveral)
    {
        pageLeft.Object.SetActive(areSeveral);
        pageRight.Object.SetActive(areSeveral);
        currentPageText.Object.SetActive(areSeveral);
    }

    private void SetCurrentPage(int index)
    {
        _currentPage = index;
        currentPageText.Content = string.Create(CultureInfo.InvariantCulture, $"{index + 1}/{_debugDataList.Count}");
        ScrollTo(1);
    }

    public void PageLeft()
    {
        // The newest page is already in view when paging starts, so the first step goes to the one
        // before it: of three pages, from "3/3" to "2/3". Further steps take the other branch and
        // stop at index 0.
        if (!_isPaging && _debugDataList.Count >= 2)
        {
            _isPaging = true;
            SetCurrentPage(_debugDataList.Count - 2);
        }
        else if (_currentPage > 0) SetCurrentPage(_currentPage - 1);
        _refreshText = true;
    }

    public void PageRight()
    {
        if (!_isPaging || _currentPage >= _debugDataList.Count - 1) return;
        SetCurrentPage(_currentPage + 1);
        // Reaching the last page ends the paging, so the view follows new lines and new pages
        // again.
        _isPaging = _currentPage < _debugDataList.Count - 1;
        _refreshText = true;
    }

    /// <param name="filter">What lines must hold, in any case; empty for none.</param>
    public void UpdateFilter(string filter)
    {
        _isFiltering = filter.Length > 0;
        if (!_isFiltering)
        {
            _filteredArr = null;
            Show(CurrentDebugData);
            return;
        }
        // The lines are split once and kept until the filter is emptied. Further typing therefore
        // searches the same lines, and those logged in the meantime are not among them.
        _filteredArr ??= _debugData.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var shown = ColorFilter
            ? _filteredArr.Select(line => IsLineInFilter(line, filter) ? Paint(line, Yellow) : line)
            : _filteredArr.Where(line => IsLineInFilter(line, filter));
        Show(string.Concat(shown.Select(static line => line + "\n")));
        if (!ColorFilter) ScrollTo(1);
        scrollRect.Position = scrollRect.Position with { X = 0 };
    }

    private static bool IsLineInFilter(string line, string filter) => line.Contains(filter, StringComparison.OrdinalIgnoreCase);

    private void Show(string lines)
    {
        _visibleData = lines;
        UpdateTextUI();
    }

    public void UpdateTextUI()
    {
        // While the panel is hidden only _visibleData is kept up to date; ToggleLogPanel calls
        // this again so that an opened panel catches up.
        if (debugPanel.ActiveSelf) text.Content = _visibleData;
    }

    public void ToggleLogPanel()
    {
        debugPanel.SetActive(!debugPanel.ActiveSelf);
        // The button must stay reachable, as it is what closes and reopens the panel.
        button.Object.SetActive(true);
        UpdateTextUI();
    }

    public void LoadInitScene() => LoadAnew("Init");

    public void LoadSplashScene() => LoadAnew("SplashScreen");

    public void SetLoading() => ResetDebug();

    private void LoadAnew(string scene)
    {
        ResetDebug();
        SceneHost.Load(scene);
    }

    public static void SetExtraLoadingInfo(string text)
    {
        // Does nothing unless the view is active for this and has a text to write to. The text
        // appears at once, and UpdateTextCoro then adds the seconds since this call, as in
        // "Loading 1.50". An empty text clears the line and stops the counting.
        if (Instance is not { _debugActive: true, extraInfoText: { } line } view) return;
        (view.extraInfo, view._firstExtraInfoDate) = (text, Time.RealNow);
        line.Content = text;
    }

    private void ScrollTo(float y) => scrollRect.Position = scrollRect.Position with { Y = y };

    /// <summary>Warnings and errors only, from whichever thread.</summary>
    private static void OnWritten(string message, string stackTrace, LogLevel type)
    {
        // The pages and interface texts have no lock, so a message from another thread is posted
        // to the main thread before it touches them.
        if (type >= LogLevel.Warning) MainThread.Post(() => Zelvora_Logger_MessageLogged(message, stackTrace, type));
    }

    public static void Zelvora_Logger_MessageLogged(string message, string stackTrace, LogLevel logType)
    {
        // Cuts what stands before the mark: "Loader:Error:no file" becomes ":Error:no file". An
        // index of 0 leaves nothing to cut, and -1 means that there is no mark.
        if (logType is LogLevel.Error && message.IndexOf(ErrorMark, StringComparison.Ordinal) is > 0 and var start) message = message[start..];
        if (logType is LogLevel.Error or LogLevel.Exception) SetError($"{message}: {stackTrace}");
        else if (logType == LogLevel.Warning) SetWarning(message);
    }
}
