using Engine;

namespace Zelvora.Contexts;

/// <summary>Base of commands that log under their own name.</summary>
public abstract class GameCommand : Command
{
    protected GameCommand() => SetTag();

    /// <summary>The class name, unless the command says otherwise.</summary>
    public string Tag { get; set; } = "";

    private void SetTag() => Tag = GetType().Name;

    protected void Tell(string message) => Log.Info($"{Tag}: {message}");
}
