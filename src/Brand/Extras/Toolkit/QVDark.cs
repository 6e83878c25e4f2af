using Engine;

namespace Lumora.App;

public static class QVDark
{
    /// <summary>Darkens a picture: 255 shows it as it is, 0 black.</summary>
    public static void SetImage(Image? image, float level)
    {
        if (Alive(image)) image.Color = new Color(level / 255, level / 255, level / 255, image.Color.A);
    }

    /// <inheritdoc cref="SetImage(Image, float)"/>
    public static void SetImage(SceneObject o, float level) => SetImage(o.Get<Image>(), level);
}
