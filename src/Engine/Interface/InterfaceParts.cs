namespace Engine;

/// <summary>Starts the interface anew with each run of the engine.</summary>
internal static class InterfaceParts
{
    public static void Reset()
    {
        EventSystem.Reset();
        Gestures.Reset();
        GlyphAtlas.Reset();
        Font.Reset();
        SpriteLoader.Reset();
    }
}
