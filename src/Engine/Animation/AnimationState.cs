namespace Engine;

public sealed record AnimationState(string Name, AnimationClip Clip);
