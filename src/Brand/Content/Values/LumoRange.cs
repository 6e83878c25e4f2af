/*
 * Holds the two ends of a span, unsorted and open to later change, for sealed records that only
 * fix the type and inherit storage and text.
 */
using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>From one value to another, in any order.</summary>
public abstract record LumoRange<T>(T From, T To)
{
    public T From { get; set; } = From;

    public T To { get; set; } = To;

    /// <summary>
    /// Sealed, so that the derived records keep this text instead of getting their own.
    /// </summary>
    public sealed override string ToString() => FormattableString.Invariant($"[LumoRange: From={From}, To={To}]");
}

public sealed record LumoIntRange(int From, int To) : LumoRange<int>(From, To);

public sealed record LumoFloatRange(float From, float To) : LumoRange<float>(From, To);

public sealed record LumoVector3Range(Vector3 From, Vector3 To) : LumoRange<Vector3>(From, To);

public sealed record LumoColorRange(Color From, Color To) : LumoRange<Color>(From, To);
