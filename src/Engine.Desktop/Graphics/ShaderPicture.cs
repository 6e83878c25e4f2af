namespace Engine.Desktop;

/// <summary>A texture that materials fill in by name.</summary>
/// <param name="Name">As in the shader and in the material.</param>
/// <param name="Slot">Where the texture is bound.</param>
/// <param name="IsClear">Without a texture it is see-through instead of white.</param>
internal sealed record ShaderPicture(string Name, int Slot, bool IsClear);
