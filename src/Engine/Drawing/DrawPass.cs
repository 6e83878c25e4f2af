using System.Numerics;

namespace Engine;

/// <summary>What a camera tells the device before its things are drawn.</summary>
/// <param name="Target">None for the window.</param>
/// <param name="Viewport">Pixels of the target, origin bottom left.</param>
/// <param name="Clear">What to wipe first.</param>
/// <param name="Background">Where <paramref name="Clear"/> asks for a colour.</param>
/// <param name="View">From the world to the clip space.</param>
/// <param name="Eye">Where the camera stands.</param>
/// <param name="Light">What falls on lit materials.</param>
/// <param name="IsMirrored">The view shows left and right exchanged.</param>
public readonly record struct DrawPass(
    Texture? Target, PixelRect Viewport, ClearMode Clear, Color Background, Matrix4x4 View, Vector3 Eye, LightSettings Light, bool IsMirrored = false);
