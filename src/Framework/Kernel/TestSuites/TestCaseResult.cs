namespace Zelvora.Kernel;

public enum TestCaseResultCode
{
    Success = 0,
    Failure = 1,

    /// <summary>A precondition isn't met, so the test didn't run.</summary>
    CannotArrange = 2,

    /// <summary>Somebody has to look at the details.</summary>
    Inconclusive = 3,
}

/// <param name="Result">Colours the test's row.</param>
/// <param name="Details">When empty, the row keeps its text.</param>
public sealed record TestCaseResult(TestCaseResultCode Result, string Details)
{
    public static TestCaseResult Create(TestCaseResultCode result, string details) => new(result, details);

    public static TestCaseResult CreateFromCondition(bool success, string successDetails, string failureDetails) =>
        success ? new(TestCaseResultCode.Success, successDetails) : new(TestCaseResultCode.Failure, failureDetails);
}
