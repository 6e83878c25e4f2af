namespace Lumora.Content;

public enum QVPaintMode
{
    /// <summary>Paint lies on the first look.</summary>
    MixOrigin = 0,

    /// <summary>Paint takes the place of the first look, as new lashes do.</summary>
    NonMixOrigin = 1,
}
