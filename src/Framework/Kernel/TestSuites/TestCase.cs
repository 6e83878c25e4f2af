namespace Zelvora.Kernel;

/// <summary>What a test does. It may answer at once, later, or several times; the last answer stays.</summary>
public delegate void TestAction(Action<TestCaseResult> callback);

/// <summary>One button of a <see cref="TestSuite"/>.</summary>
public class TestCase
{
    public TestAction Test { get; set; } = static _ => { };

    public string Description { get; set; } = "";

    public string Details { get; set; } = "";

    /// <summary>Asked in this order before each run.</summary>
    public List<TestPrecondition> preconditions = [];
}

/// <param name="preCondition">Whether the test can run now.</param>
/// <param name="notMetDetails">Shown when it can't.</param>
public readonly record struct TestPrecondition(Func<bool> preCondition, string notMetDetails)
{
    public static TestPrecondition Create(Func<bool> preCondition, string details) => new(preCondition, details);
}
