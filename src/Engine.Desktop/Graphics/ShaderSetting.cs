using System.Numerics;

namespace Engine.Desktop;

/// <summary>A uniform that materials fill in by name.</summary>
/// <param name="Name">As in the shader and in the material.</param>
/// <param name="Location">In the program.</param>
/// <param name="Default">For materials that don't set it.</param>
/// <param name="IsFloat">One number instead of four.</param>
internal sealed record ShaderSetting(string Name, int Location, Vector4 Default, bool IsFloat);
