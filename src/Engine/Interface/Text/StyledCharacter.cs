namespace Engine;

/// <param name="Color">As in vertices; none for the text's own.</param>
/// <param name="Size">As a share of the text's own.</param>
internal readonly record struct StyledCharacter(int Character, uint? Color, float Size, bool Bold);
