namespace Zelvora.Kernel;

/// <summary>Runs all pre-start components and reports once, when the last of them has.</summary>
public sealed class ServiceInitializer
{
    /// <summary>Whether all of them succeeded.</summary>
    public event Action<bool>? Done;

    /// <param name="components">May be none, which is a success at once.</param>
    /// <param name="done">Joins those who wait for <see cref="Done"/>.</param>
    /// <returns>Itself.</returns>
    public ServiceInitializer Run(IReadOnlyList<IApplicationPreInit> components, Action<bool> done)
    {
        Done += done;
        var remaining = components.Count;
        var success = true;
        if (remaining == 0) Done(true);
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
        return this;

        // One that reports and then fails counts once.
        Action<bool> MakeReport()
        {
            var reported = false;
            return result =>
            {
                if (reported) return;
                reported = true;
                success &= result;
                if (--remaining == 0) Done?.Invoke(success);
            };
        }
    }
}
