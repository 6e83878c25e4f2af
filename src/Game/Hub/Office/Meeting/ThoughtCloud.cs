using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The cloud that a couple's wishes float in, with two puffs that lead down to them. Flat and pale: nothing to press.</summary>
public sealed class ThoughtCloud : Component
{
    /// <summary>Of all thoughts, also of those on the cards.</summary>
    public static readonly Color Shade = Color.Hex("#DDEFFC");

    private const float WidthPerWish = 94, PuffPitch = 64, Height = 292, Margin = 76, EndRadius = 50;

    /// <summary>The white edge of all stickers, and the room around the puffs for it and its shadow.</summary>
    private const float Edge = 7, Room = 16, ShadowDrop = 5, ShadowBlur = 8, ShadowPower = 0.16f;

    /// <summary>Pixels in a layout unit.</summary>
    private const int Fineness = 2;

    /// <summary>How far the puffs along the middle stand out, in turn.</summary>
    private static readonly float[] Rises = [9, -7, 12, -10, 6, -8];

    private TextureImage? _picture;
    private int _wishes;

    /// <summary>Without wishes there is no cloud.</summary>
    public void Fit(int wishes)
    {
        Object.SetActive(wishes > 0);
        if (wishes == 0 || _wishes == wishes) return;
        _wishes = wishes;
        // Narrower, two puffs would be left: a bow tie.
        var width = WidthPerWish * Math.Max(wishes, 2) + Margin;
        _picture ??= Ui.Place(Object, "Cloud", 0, 0, 10, 10).Add<TextureImage>();
        _picture.Rect.Size = new Vector2(width + 2 * Room, Height);
        _picture.Source?.Release();
        var (w, h) = ((int)(width + 2 * Room) * Fineness, (int)Height * Fineness);
        // Painted on another thread while the cloud begins to grow.
        var painting = Task.Run(() => Paint(w, h, Puffs(width)));
        _picture.Source = new Texture(w, h, () => painting.GetAwaiter().GetResult()) { HasMipmaps = true };
    }

    /// <summary>Middles, counted from the picture's, and radii.</summary>
    private static List<Vector3> Puffs(float width)
    {
        var count = (int)MathF.Round((width - 2 * EndRadius) / PuffPitch) + 1;
        var first = EndRadius - width / 2;
        var pitch = (width - 2 * EndRadius) / (count - 1);
        var puffs = Enumerable.Range(0, count).Select(i => i == 0 || i == count - 1
            ? new Vector3(first + pitch * i, -2, EndRadius)
            : new Vector3(first + pitch * i, Rises[i % Rises.Length], 60)).ToList();
        puffs.Add(new Vector3(-6, -94, 11));
        puffs.Add(new Vector3(8, -126, 6));
        return puffs;
    }

    private static byte[] Paint(int width, int height, List<Vector3> puffs)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var place = new Vector2(i % width + 0.5f - width / 2f, i / width + 0.5f - height / 2f) / Fineness;
            var inside = Depth(place, puffs);
            var paper = Math.Clamp((inside + Edge) * Fineness + 0.5f, 0, 1);
            var shadow = paper < 1 ? ShadowPower * Math.Clamp((Depth(place + new Vector2(0, ShadowDrop), puffs) + Edge) / ShadowBlur + 0.5f, 0, 1) : 0;
            var color = Color.Lerp(Color.White, Shade, Math.Clamp(inside * Fineness + 0.5f, 0, 1));
            var alpha = paper + shadow * (1 - paper);
            if (alpha > 0) color = Color.Lerp(Ui.Plum, color, paper / alpha);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) = ((byte)(255 * color.R), (byte)(255 * color.G), (byte)(255 * color.B));
            pixels[i * 4 + 3] = (byte)(255 * alpha);
        }
        return pixels;
    }

    /// <summary>How far a place lies within the puffs, or outside of them.</summary>
    private static float Depth(Vector2 place, List<Vector3> puffs)
    {
        var inside = float.MinValue;
        foreach (var puff in puffs) inside = Math.Max(inside, puff.Z - Vector2.Distance(place, new Vector2(puff.X, puff.Y)));
        return inside;
    }

    public override void OnDestroyed() => _picture?.Source?.Release();
}
