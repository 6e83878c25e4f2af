namespace Engine;

/// <summary>Free room inside the edges of a layout.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }

    public float Width => Left + Right;

    public float Height => Top + Bottom;
}
