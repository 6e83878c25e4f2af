namespace Zelvora.Contexts;

/// <summary>Binds the platform's providers, and do-nothing ones where none is named.</summary>
public sealed class LoadBindingsCommand : GameCommand
{
    public override void Execute() => Tell("Execute");
}
