using Engine;

namespace Zelvora.Kernel;

/// <summary>A value over a share of 0 to 1.</summary>
public interface ICurve
{
    float Get(float ratio);
}

/// <summary>One that is drawn by keys.</summary>
public sealed class EngineCurve(Curve _animationCurve) : ICurve
{
    public float Get(float ratio) => _animationCurve.At(ratio);
}
