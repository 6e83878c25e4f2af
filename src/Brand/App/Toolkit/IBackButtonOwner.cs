namespace Lumora.App;

/// <summary>What <see cref="BackButtonListenHelper"/> closes.</summary>
public interface IBackButtonOwner
{
    bool IsShowed { get; }

    /// <summary>Takes the back key, whether it can close now or not.</summary>
    bool IsBackButtonHeld { get; }

    /// <summary>As if its close button were pressed.</summary>
    void TriggerCloseButton();
}
