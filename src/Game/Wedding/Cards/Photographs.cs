using System.Globalization;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>What photographs have in common wherever they are shown.</summary>
internal static class Photographs
{
    private const double PulseSeconds = 0.15;

    private const float SoftEdge = 2.4f;

    /// <summary>Fills the whole rectangle; what sticks out is cut off on both sides, but hardly above the heads.</summary>
    public static void ShowFilling(this TextureImage image, Texture? photograph)
    {
        (image.Source, image.SoftEdge) = (photograph, SoftEdge);
        var part = photograph is null ? new(0, 0, 1, 1) : QVTool.AutoAdaptImage(image.Rect, photograph);
        image.Part = part with { Y = SharedPart.LowEndOf(part.W) };
    }

    /// <summary>Frees what the image shows.</summary>
    public static void Clear(this TextureImage image)
    {
        image.Source?.Release();
        image.ShowFilling(null);
    }

    /// <summary>Shows how many are left, and hides the counter with the last one.</summary>
    public static void ShowCount(this Text text, SceneObject counter, int count)
    {
        if (count == 0) counter.SetActive(false);
        else text.Content = count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Small ones swell more.</summary>
    public static void PlayPutDown(this SceneObject photograph, float size) =>
        Tweens.Scale(photograph, new Vector3(size < 200 ? 1.035f : 1.02f), PulseSeconds).With(Ease.InSine).PingPong(2);
}
