using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>What gives way of a bouquet that lies on a head: stems and ribbon bend around it, leaves and petals below are pressed flat.</summary>
internal sealed class SoftStems
{
    /// <summary>In the flowers' own space: below this height they give way, in an arc of this radius.</summary>
    private const float Start = 0.05f, Radius = 0.15f;

    /// <summary>How far from their middle leaves and petals meet hair, and what is left of those that are longer: tips would come out below a braid.</summary>
    private const float Hair = 0.042f, Left = 0.33f;

    private readonly MeshRenderer _flowers;
    private readonly Mesh _stiff, _soft;

    public SoftStems(MeshRenderer flowers)
    {
        (_flowers, _stiff) = (flowers, flowers.Mesh!);
        _soft = _stiff.CopyForShapes();
    }

    /// <param name="share">0: they are straight; 1: they lie on a head.</param>
    public void Droop(float share)
    {
        _flowers.Mesh = share > 0 ? _soft : _stiff;
        if (share <= 0) return;
        for (var i = 0; i < _soft.Points.Length; i++) _soft.Points[i] = Bend(_stiff.Points[i], share);
        _soft.PointsChanged();
    }

    /// <summary>Where such a point of the flowers goes, towards the side on which they lie.</summary>
    public static Vector3 Bend(Vector3 point, float share = 1)
    {
        if (share <= 0) return point;
        if (point.X > Hair) point.X = float.Lerp(point.X, Hair + (point.X - Hair) * Left, share);
        if (point.Y >= Start) return point;
        var radius = Radius / share;
        var (sin, cos) = MathF.SinCos((Start - point.Y) / radius);
        return new Vector3(radius - (radius - point.X) * cos, Start - (radius - point.X) * sin, point.Z);
    }
}
