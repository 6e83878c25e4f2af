namespace RoomPictures;

/// <param name="Eye">Where the camera stands.</param>
/// <param name="Target">What it looks at.</param>
/// <param name="Angle">From the lower to the upper edge, in degrees.</param>
/// <param name="Near">Nothing closer is drawn.</param>
internal sealed record View(float[] Eye, float[] Target, float Angle, float Near = 0.05f);

/// <param name="Model">A resource path.</param>
/// <param name="Texture">The path of a picture that replaces the model's own.</param>
/// <param name="Place">Where it stands.</param>
/// <param name="Turns">About X, Y and Z, in degrees.</param>
/// <param name="Scale">Its size, 1 as made.</param>
/// <param name="Colour">Dyes it.</param>
internal sealed record Part(string Model, string? Texture = null, float[]? Place = null, float[]? Turns = null, float Scale = 1, string? Colour = null);

/// <param name="Picture">The file to write.</param>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="Camera">The view.</param>
/// <param name="Parts">What is to be seen.</param>
/// <param name="Background">A colour; without one the picture stays see-through.</param>
internal sealed record Job(string Picture, int Width, int Height, View Camera, Part[] Parts, string? Background = null);
