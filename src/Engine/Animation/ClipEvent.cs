namespace Engine;

/// <summary>Calls a method, by name, of a component on the player's object when the clip passes a time.</summary>
/// <param name="Time">In seconds.</param>
/// <param name="Method">Public, with a text or nothing as its parameter.</param>
/// <param name="Text">For the method.</param>
public sealed record ClipEvent(float Time, string Method, string Text = "");
