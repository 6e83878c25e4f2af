using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Debugging;

/// <summary>A row for each test of a suite: a button that runs it, and the colour and the words of its latest result.</summary>
public sealed class TestSuiteView : BaseModalView, IModalDataReceiver<TestSuite>
{
    private TestSuite? _testSuite;

    [Setting] public SceneObject layout = null!;
    [Setting] public Button closeButton = null!;

    public void SetData(TestSuite data) => _testSuite = data;

    protected override void OnModalOpenComplete()
    {
        base.OnModalOpenComplete();
        LoadTestCaseViews();
    }

    /// <summary>Adds a whole set of rows; once for each view.</summary>
    public void LoadTestCaseViews()
    {
        closeButton.Clicked += CloseModalView;
        if (Resources.Load<SceneObject>("Debug/TestSuites/DebugTest") is not { } template) return;
        foreach (var test in _testSuite?.tests ?? []) SetupTest(test, SceneObject.Instantiate(template, layout));
    }

    private void SetupTest(TestCase test, SceneObject row)
    {
        var view = row.Get<TestCaseView>()!;
        view.ActButton.Clicked += () => OnTestClicked(test, view);
        view.ActButton.Object.GetInChildren<Text>()!.Content = test.Description.Length > 0 ? test.Description : $"Test {_testSuite!.tests.IndexOf(test) + 1}";
        view.details.Content = test.Details;
    }

    /// <summary>Runs the test, or tells why it can't run now.</summary>
    public static void OnTestClicked(TestCase test, TestCaseView row)
    {
        foreach (var (isMet, notMetDetails) in test.preconditions)
            if (!isMet())
            {
                HandleTestResult(TestCaseResult.Create(TestCaseResultCode.CannotArrange, notMetDetails), row);
                return;
            }
        test.Test(result => HandleTestResult(result, row));
    }

    /// <summary>Shows it on the row. A service may also answer after the view was closed.</summary>
    public static void HandleTestResult(TestCaseResult result, TestCaseView view)
    {
        if (!Alive(view)) return;
        view.resultImage.Color = result.Result switch
        {
            TestCaseResultCode.Success => new Color(0, 1, 0),
            TestCaseResultCode.Failure => new Color(1, 0, 0),
            TestCaseResultCode.CannotArrange => new Color(1, 0, 1),
            TestCaseResultCode.Inconclusive => new Color(1, 235 / 255f, 4 / 255f),
            _ => view.resultImage.Color,
        };
        if (!result.Details.IsNullOrEmpty()) view.details.Content = result.Details;
    }
}
