namespace Zelvora.Kernel;

/// <summary>Runs all pre-start components and reports once, when the last of them has.</summary>
public sealed class ServiceInitializer
{
    public void Run(IReadOnlyList<IApplicationPreInit> components, Action<bool> done)
    {
        var remaining = components.Count;
        var success = true;
        if (remaining == 0) done(true);
        var reports = components.Select(_ => MakeReport()).ToList();
        foreach (var (component, report) in components.Zip(reports)) component.Done += report;
        foreach (var (component, report) in components.Zip(reports))
        {
            try
            {
                component.Init();
            }
            catch (Exception e)
            {
                CoreLogger.LogError("Init", $"{component.GetType().Name} failed: {e}");
                report(false);
            }
        }

        // One that reports and then fails counts once.
        Action<bool> MakeReport()
        {
            var reported = false;
            return result =>
            {
                if (reported) return;
                reported = true;
                success &= result;
                if (--remaining == 0) done(success);
            };
        }
    }
}
