namespace Engine;

/// <summary>How far a component has come in its life.</summary>
[Flags]
internal enum ComponentState
{
    None = 0,
    Created = 1,
    Activated = 2,
    HadFirstFrame = 4,
    Leaving = 8,
    /// <summary>Has heard <see cref="Component.OnDestroyed"/>, in which it may well destroy its object once more.</summary>
    Ended = 16,
}
