using System.Numerics;

namespace Engine.Desktop;

/// <summary>The main button went down or up.</summary>
/// <param name="IsDown">Which of both.</param>
/// <param name="Place">Where on the whole screen, counted from its upper left corner.</param>
/// <param name="At">When, as the system's stopwatch counts.</param>
internal readonly record struct ButtonChange(bool IsDown, Vector2 Place, long At);
