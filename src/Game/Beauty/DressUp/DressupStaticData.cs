namespace Game.Beauty;

public static class DressupStaticData
{
    /// <summary>Told at the end of each change of places.</summary>
    public static PpState CurPpState = PpState.Middle;
}
