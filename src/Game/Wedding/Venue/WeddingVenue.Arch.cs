using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The arch frames the newlyweds, also when a second pair has the other half of the picture.</summary>
public sealed partial class WeddingVenue
{
    /// <summary>Where it stands behind the dance floor, and how far to the side, so that it stays whole in the picture.</summary>
    private const float ArchDepth = -2.75f, FarthestAside = 1.5f;

    /// <summary>With the doves that sit on it.</summary>
    private Transform[] _arch = [];

    private Vector3? _framed;
    private float _archAside;

    /// <param name="couple">Their place when they dance aside; otherwise the arch stands in the middle.</param>
    public void FrameCouple(Vector3? couple)
    {
        _framed = couple;
        if (_arch.Length > 0 || _night is null) return;
        _arch = [.. new[] { _night.FindBelow("arch"), places.FindBelow("dove_left"), places.FindBelow("dove_right") }.OfType<SceneObject>().Select(static o => o.Transform)];
    }

    private void MoveArch(Vector3 eye)
    {
        var aside = _framed is { } couple ? Math.Clamp(eye.X + (couple.X - eye.X) * (eye.Z - ArchDepth) / (eye.Z - couple.Z), 0, FarthestAside) : 0;
        if (aside == _archAside) return;
        foreach (var part in _arch) part.Position += new Vector3(aside - _archAside, 0, 0);
        _archAside = aside;
    }
}
