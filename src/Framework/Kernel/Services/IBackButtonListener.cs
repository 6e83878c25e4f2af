namespace Zelvora.Kernel;

public interface IBackButtonListener
{
    /// <summary>True when the press goes no further.</summary>
    bool HandleBackButtonPress();
}
