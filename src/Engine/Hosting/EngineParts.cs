namespace Engine;

/// <summary>The engine's own rooms (interface, animation, drawing, sound ...) in a frame's steps.</summary>
internal static class EngineParts
{
    public static void Reset()
    {
        Input.Reset();
        Tweens.Reset();
        SceneDrawing.Reset();
        ClipPlayer.Reset();
        Colliders.Reset();
        AudioSources.Reset();
        FileLoaders.Add();
        InterfaceParts.Reset();
    }

    public static void ReadInput()
    {
        Input.Read(Host.Platform);
        EventSystem.Run();
        Gestures.Run();
    }

    public static void AdvanceTweens() => Tweens.Advance();

    public static void AdvanceAnimation()
    {
        ClipPlayer.AdvanceAll();
        AudioSources.Refresh();
    }

    public static void LayOut() => InterfaceLayout.Run();

    public static void Pause(bool paused) => AudioClock.SetPaused(paused);

    public static void Draw() => SceneDrawing.DrawFrame();

    public static void Close() { }
}
