using System.Numerics;

namespace Engine.Desktop;

/// <summary>How the main button stands now.</summary>
/// <param name="IsDown">It is held.</param>
/// <param name="WasPressed">It went down since the last question, and may be up again.</param>
/// <param name="Place">The pointer's place on the whole screen, from the upper left corner.</param>
internal readonly record struct ButtonState(bool IsDown, bool WasPressed, Vector2 Place);

/// <summary>For systems that can be asked from any thread, but tell nothing by themselves.</summary>
internal static class SampledButton
{
    private const int Milliseconds = 4;

    public static void Watch(Func<ButtonState> ask, Action<bool, Vector2> tell)
    {
        for (var wasDown = ask().IsDown; ; Thread.Sleep(Milliseconds))
        {
            var state = ask();
            if (state.WasPressed && !wasDown && !state.IsDown)
            {
                tell(true, state.Place);
                tell(false, state.Place);
            }
            else if (state.IsDown != wasDown) tell(state.IsDown, state.Place);
            wasDown = state.IsDown;
        }
    }
}
