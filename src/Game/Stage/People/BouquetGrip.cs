using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>How flowers hang on the bone of the right hand, whoever holds them: the fist closes round the stems.</summary>
public static class BouquetGrip
{
    private static readonly Vector3 Place = new(-0.081f, 0.042f, -0.013f), Turn = new(9.1712f, 0.209f, 28.76f);

    /// <param name="flowers">Below the hand, or below something that goes where the hand goes.</param>
    public static void Take(Transform flowers) => (flowers.LocalPosition, flowers.LocalEuler) = (Place, Turn);
}
