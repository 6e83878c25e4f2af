using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Spreads foam and masks on a face: soft, round, and broad as a child's finger.</summary>
internal static class LatherBrush
{
    /// <summary>From side to side, in pixels of the face's picture.</summary>
    private const float Size = 80;

    public static LumoMakeupBrush Make(float size = Size) => new(Resources.Load<Texture>("brush/brush"), new Vector2(size)) { IsSoft = true };
}
