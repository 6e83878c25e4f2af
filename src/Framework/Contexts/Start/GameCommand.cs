using Engine;

namespace Zelvora.Contexts;

/// <summary>Base of commands that log under their own name.</summary>
public abstract class GameCommand : Command
{
    protected string Tag => GetType().Name;

    protected void Tell(string message) => Log.Info($"{Tag}: {message}");
}
