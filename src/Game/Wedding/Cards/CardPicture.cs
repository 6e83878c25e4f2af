using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Kernel;

namespace Game.Wedding;

/// <summary>Makes the picture of a finished card, and its two files for the album.</summary>
internal static class CardPicture
{
    /// <summary>Always of the same size, whatever the window. The card is back in its place afterwards.</summary>
    public static Texture Draw(CardMakerItem card)
    {
        var size = CardLayout.Size;
        var table = new SceneObject("Card table");
        var camera = table.Add<Camera>(c =>
        {
            (c.Enabled, c.IsOrthographic, c.OrthographicSize, c.Layers) = (false, true, size.Y / 2 * InterfaceSpace.Scale, 0);
            (c.NearPlane, c.FarPlane) = (-1, 1);
        });
        var canvas = new SceneObject("Canvas", table);
        canvas.Add<Canvas>(c => (c.FixedSize, c.Camera) = (size, camera));
        var lying = card.Transform;
        var (parent, order, place, scale) = (lying.Parent, lying.SiblingIndex, lying.LocalPosition, lying.LocalScale);
        lying.SetParent(canvas.Transform, ReparentMode.ResetLocalValues);
        try
        {
            Canvas.UpdateAll();
            return QVShot.GetScreenShotWithRect(new Vector4(0, 0, size.X, size.Y), camera, TextureFormat.RGBA32);
        }
        finally
        {
            lying.SetParent(parent, ReparentMode.KeepLocalValues);
            (lying.SiblingIndex, lying.LocalPosition, lying.LocalScale) = (order, place, scale);
            SceneObject.DestroyNow(table);
        }
    }

    /// <summary>Names for the small and for the big file of a new card.</summary>
    public static Pair<string, string> NewNames() => new(WeddingFiles.NewName(WeddingFiles.Cards, ".png"), WeddingFiles.NewName(WeddingFiles.Cards, "_card.png"));

    /// <summary>Writes the picture in half and in whole size. Either both files are there in the end or, with an error, none.</summary>
    /// <param name="names">Of the small and of the big file.</param>
    public static Task Write(Texture picture, Pair<string, string> names)
    {
        var (width, height, pixels) = (picture.Width, picture.Height, picture.Pixels);
        var (smallPath, bigPath) = (WeddingFiles.PathOf(WeddingFiles.Cards, names.First!), WeddingFiles.PathOf(WeddingFiles.Cards, names.Second!));
        return FileWork.Do(() =>
        {
            SafeFile.Write(smallPath, PngWriter.Encode(width / 2, height / 2, Halve(pixels, width, height)));
            try
            {
                SafeFile.Write(bigPath, PngWriter.Encode(width, height, pixels));
            }
            catch
            {
                File.Delete(smallPath);
                throw;
            }
        });
    }

    /// <summary>Each pixel is the mean of four.</summary>
    private static byte[] Halve(byte[] pixels, int width, int height)
    {
        var half = new byte[width / 2 * (height / 2) * 4];
        for (int y = 0, to = 0; y < height / 2; y++)
            for (var x = 0; x < width / 2 * 4; x++, to++)
            {
                var from = y * 2 * width * 4 + x / 4 * 8 + x % 4;
                half[to] = (byte)((pixels[from] + pixels[from + 4] + pixels[from + width * 4] + pixels[from + width * 4 + 4] + 2) / 4);
            }
        return half;
    }
}
