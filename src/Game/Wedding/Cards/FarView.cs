using Engine;

namespace Game.Wedding;

/// <summary>A photograph as seen from afar, in a few squares of colour: that tells which ones look nearly the same.</summary>
internal sealed class FarView
{
    /// <summary>Squares in each direction, and looks at each of them.</summary>
    private const int Squares = 8, Looks = 4;

    private readonly float[] _colors = new float[Squares * Squares * 3];

    public FarView(Texture photograph)
    {
        const int steps = Squares * Looks;
        var pixels = photograph.PixelsToUpload;
        for (var y = 0; y < steps; y++)
            for (var x = 0; x < steps; x++)
            {
                var from = (y * photograph.Height / steps * photograph.Width + x * photograph.Width / steps) * 4;
                var to = (y / Looks * Squares + x / Looks) * 3;
                for (var channel = 0; channel < 3; channel++) _colors[to + channel] += pixels[from + channel] / (255f * Looks * Looks);
            }
    }

    /// <summary>0 for the same picture, at most 1.</summary>
    public float DifferenceTo(FarView other)
    {
        var sum = 0f;
        for (var i = 0; i < _colors.Length; i++) sum += Math.Abs(_colors[i] - other._colors[i]);
        return sum / _colors.Length;
    }
}
