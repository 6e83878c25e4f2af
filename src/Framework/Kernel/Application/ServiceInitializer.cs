namespace Zelvora.Kernel;

/// <summary>Runs all pre-start components and reports once, when the last of them has.</summary>
public sealed class ServiceInitializer
{
    public void Run(IReadOnlyList<IApplicationPreInit> components, Action<bool> done)
    {
        var remaining = components.Count;
        var success = true;
        if (remaining == 0) done(true);
        foreach (var component in components)
        {
            component.Done += result =>
            {
                success &= result;
                if (--remaining == 0) done(success);
            };
        }
        foreach (var component in components) component.Init();
    }
}
