using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Little moons lie below them, until the roller takes them away.</summary>
internal static class TiredEyes
{
    /// <summary>From edge to edge, in pixels of the face's picture.</summary>
    private const int RollerSize = 100;

    /// <summary>Of a mark around a moon: so low that it leaves closed lids free.</summary>
    public static readonly Vector2 Shape = new(0.84f, 0.78f);

    /// <summary>Takes the moons off without an edge: whatever is left of them fades out.</summary>
    public static LumoMakeupBrush MakeRoller()
    {
        var alphas = new byte[RollerSize * RollerSize];
        for (var i = 0; i < alphas.Length; i++)
        {
            var far = new Vector2(i % RollerSize + 0.5f - RollerSize / 2, i / RollerSize + 0.5f - RollerSize / 2).Length() / (RollerSize / 2);
            alphas[i] = (byte)(255 * Easing.Of(Ease.InOutSine, Math.Max(0, 1 - far)));
        }
        return new LumoMakeupBrush(alphas, RollerSize) { IsSoft = true };
    }
}
