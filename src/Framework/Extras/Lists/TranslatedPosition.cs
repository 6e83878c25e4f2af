using System.Numerics;

namespace Zelvora.Contexts;

/// <summary>A place and a way from there.</summary>
public sealed record TranslatedPosition(Vector3 Position, Vector3 Translation)
{
    public Vector3 FinalPosition => Position + Translation;
}
