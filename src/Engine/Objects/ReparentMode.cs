namespace Engine;

/// <summary>What a re-parented object keeps.</summary>
public enum ReparentMode
{
    KeepWorldPose,
    KeepLocalValues,
    ResetLocalValues,
}
