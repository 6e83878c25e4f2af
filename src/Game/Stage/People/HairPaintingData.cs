using System.Numerics;

namespace Game.Stage;

/// <summary>One hair colour, as the shader of hair takes it.</summary>
public sealed class HairPaintingData
{
    /// <summary>Only the natural colour keeps the hair's own.</summary>
    public bool replaceHue = true;

    /// <summary>In degrees, 0 to 359.</summary>
    public float hue;

    /// <summary>Least, ratio, and what is added.</summary>
    public Vector3 saturationFix = new(0, 1, 0.1f);

    /// <summary>Most, ratio, and what is added.</summary>
    public Vector3 lightFix = new(2, 0.5f, 3);

    /// <summary>From 1.</summary>
    public int index;
}
