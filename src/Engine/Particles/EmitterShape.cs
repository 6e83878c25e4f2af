namespace Engine;

/// <summary>Where particles begin and which way they go.</summary>
public enum EmitterShape
{
    /// <summary>From a ball to all sides.</summary>
    Ball,

    /// <summary>From a disc along +Z, spreading.</summary>
    Cone,

    /// <summary>From a box along +Z.</summary>
    Box,

    /// <summary>From an oval around Z, away from its middle.</summary>
    Ring,
}
