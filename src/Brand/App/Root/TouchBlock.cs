namespace Lumora.App;

/// <summary>
/// One of the reasons why nothing can be touched, until it is disposed of. Disposing of it twice, or after a scene change has lifted
/// all blocks, does nothing; so does the default value.
/// </summary>
public readonly record struct TouchBlock : IDisposable
{
    private readonly long _number;

    internal TouchBlock(long number) => _number = number;

    public void Dispose() => LumoMainController.Instance?.Lift(_number);
}
