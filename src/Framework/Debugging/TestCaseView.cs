using Engine;
using Zelvora.Contexts;

namespace Zelvora.Debugging;

/// <summary>A row of a <see cref="TestSuiteView"/>.</summary>
public sealed class TestCaseView : MainView
{
    [Setting] public Button ActButton = null!;
    [Setting] public Image resultImage = null!;
    [Setting] public Text details = null!;
}
