using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Spreads foam and masks on a face: soft, round, and broad as a child's finger.</summary>
internal static class LatherBrush
{
    /// <summary>From side to side, in pixels of the face's picture.</summary>
    private const float Size = 80;

    public static LumoMakeupBrush Make(float size = Size) => Make("brush/brush", size);

    /// <summary>Thick cream ends in a clear round edge wherever it has been laid.</summary>
    public static LumoMakeupBrush MakeFirm(float size) => Make("brush/cream", size);

    private static LumoMakeupBrush Make(string picture, float size) => new(Resources.Load<Texture>(picture), new Vector2(size)) { IsSoft = true };
}
