using Engine;

namespace Game.Wedding;

/// <summary>How the views of a wedding's steps, and the games beside it, talk to <see cref="VowstepSceneManager"/>.</summary>
public static class WeddingSignals
{
    /// <summary>The step that is done; the next one begins.</summary>
    public static Signal<WeddingSceneStep> StepCompleteSingal { get; } = new();

    /// <summary>The step that the player leaves for the one before it.</summary>
    public static Signal<WeddingSceneStep> StepBackSingal { get; } = new();

    /// <summary>A game is over, and the wedding ends.</summary>
    public static Signal WiddingGameFinishSingal { get; } = new();

    /// <summary>A game's scene is there alone, and may begin.</summary>
    public static Signal WiddingLoadingFinishSingal { get; } = new();

    /// <summary>The player took a photograph off a game's card.</summary>
    public static Signal WiddingPhotoDeleteSingal { get; } = new();
}
