using System.Numerics;
using Engine;

namespace RoomPictures;

/// <summary>Draws a job at several times its size and averages it down, so that edges come out soft.</summary>
internal static class Painter
{
    /// <param name="job">What to draw.</param>
    /// <param name="addMore">Puts things on the stage that are more than a model.</param>
    public static void Draw(Job job, Action<SceneObject>? addMore = null)
    {
        var stage = new SceneObject("Stage");
        addMore?.Invoke(stage);
        foreach (var part in job.Parts) Add(part, stage);
        var fine = job.Width > 700 ? 2 : 4;
        var large = new Texture(job.Width * fine, job.Height * fine) { IsTarget = true };
        var eye = new SceneObject("Camera", stage);
        eye.Transform.LookFrom(Vector(job.Camera.Eye), Vector(job.Camera.Target));
        var camera = eye.Add<Camera>(c =>
        {
            (c.FieldOfView, c.NearPlane, c.Target) = (job.Camera.Angle, job.Camera.Near, large);
            c.Background = job.Background is null ? new Color(0, 0, 0, 0) : Color.Hex(job.Background);
        });
        camera.Render();
        large.ReadBack();
        Directory.CreateDirectory(Path.GetDirectoryName(job.Picture)!);
        File.WriteAllBytes(job.Picture, PngWriter.Encode(job.Width, job.Height, Average(large, fine)));
        SceneObject.DestroyNow(stage);
        large.Release();
    }

    private static Vector3 Vector(float[]? v) => v is null ? Vector3.Zero : new Vector3(v[0], v[1], v[2]);

    private static void Add(Part part, SceneObject stage)
    {
        if (Resources.Load<SceneObject>(part.Model) is not { } template) return;
        var thing = SceneObject.Instantiate(template, stage);
        (thing.Transform.LocalPosition, thing.Transform.LocalEuler, thing.Transform.LocalScale) = (Vector(part.Place), Vector(part.Turns), new Vector3(part.Scale));
        foreach (var renderer in thing.GetAllInChildren<Renderer>())
        {
            if (part.Texture is not null) renderer.Material!.Texture = Resources.Load<Texture>(part.Texture);
            if (part.Colour is not null) renderer.Material!.Color = Color.Hex(part.Colour);
        }
    }

    private static byte[] Average(Texture large, int fine)
    {
        var (from, width, height) = (large.Pixels, large.Width / fine, large.Height / fine);
        var to = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            int r = 0, g = 0, b = 0, a = 0;
            for (var k = 0; k < fine * fine; k++)
            {
                var p = ((i / width * fine + k / fine) * large.Width + i % width * fine + k % fine) * 4;
                var alpha = from[p + 3];
                (r, g, b, a) = (r + from[p] * alpha, g + from[p + 1] * alpha, b + from[p + 2] * alpha, a + alpha);
            }
            if (a == 0) continue;
            (to[i * 4], to[i * 4 + 1], to[i * 4 + 2], to[i * 4 + 3]) = ((byte)(r / a), (byte)(g / a), (byte)(b / a), (byte)(a / (fine * fine)));
        }
        return to;
    }
}
