using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Manual checks of one service in the running application; the debug panel lists them. An heir takes its services by injection and
/// adds its tests in a post-construction step.
/// </summary>
public class TestSuite
{
    [Inject] public InjectionBinder injector = null!;

    public List<TestCase> tests = [];

    /// <param name="test">Runs at each press.</param>
    /// <param name="description">Stands on the button.</param>
    /// <param name="details">Stands beside it until a result has some.</param>
    /// <param name="isPreconditionMet">As it is now; a list of preconditions is asked at each press.</param>
    /// <param name="preconditionDescription">Shown instead of running the test while that is false.</param>
    public void AddTest(TestAction test, string description, string details, bool isPreconditionMet, string preconditionDescription) =>
        AddTest(test, description, details, [TestPrecondition.Create(() => isPreconditionMet, preconditionDescription)]);

    public void AddTest(TestAction test, string description, string details, List<TestPrecondition>? preconditions = null)
    {
        var testCase = injector.GetInstance<TestCase>();
        (testCase.Test, testCase.Description, testCase.Details, testCase.preconditions) = (test, description, details, preconditions ?? []);
        AddTest(testCase);
    }

    public void AddTest(TestCase testCase) => tests.Add(testCase);
}
