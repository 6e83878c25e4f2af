using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// What a room's file tells besides its shape, as objects below its root: one for each spot where somebody sits or stands, and a
/// switched-off <see cref="VirtualCamera"/> "camera NAME" for each view. The room's light goes to a <see cref="SceneLight"/>.
/// </summary>
internal static class ModelNotes
{
    public static void AddTo(SceneObject root, JsonElement notes)
    {
        if (notes.TryGetProperty("spots", out var spots))
            foreach (var spot in spots.EnumerateObject()) AddSpot(root, spot.Name, spot.Value);
        if (notes.TryGetProperty("cameras", out var cameras))
            foreach (var camera in cameras.EnumerateObject()) AddCamera(root, $"camera {camera.Name}", camera.Value);
        if (notes.TryGetProperty("light", out var light)) AddLight(root, light);
    }

    private static void AddSpot(SceneObject root, string name, JsonElement about)
    {
        var spot = new SceneObject(name, root);
        spot.Transform.LocalPosition = Vector(about, "place");
        if (about.TryGetProperty("turn", out var turn)) spot.Transform.LocalEuler = new Vector3(0, turn.GetSingle(), 0);
    }

    private static void AddCamera(SceneObject root, string name, JsonElement about)
    {
        var camera = new SceneObject(name, root);
        camera.SetActive(false);
        camera.Transform.LookFrom(Vector(about, "eye"), Vector(about, "target"));
        camera.Add<VirtualCamera>(c =>
        {
            c.FieldOfView = about.GetProperty("angle").GetSingle();
            if (about.TryGetProperty("near", out var near)) c.NearPlane = near.GetSingle();
        });
    }

    /// <summary>People stand in the room's colours, but their faces always get some light from the viewer's side.</summary>
    private static void AddLight(SceneObject root, JsonElement about)
    {
        if (!about.TryGetProperty("sun_from", out _)) return;
        var (sun, sky, shadow) = (Light(about, "sun"), Light(about, "sky"), Light(about, "shadow"));
        var from = Vector3.Normalize(Vector3.Normalize(Vector(about, "sun_from")) + new Vector3(0, 0.2f, 0.9f));
        var settings = new LightSettings(from, Vector3.Lerp(Vector3.One, sun, 0.35f) * 0.74f, sky * 0.53f, Vector3.Lerp(shadow, sky, 0.5f) * 0.64f);
        if (GltfFile.Numbers(about, "rim") is { Length: 4 } rim) settings = settings with { Rim = new Vector4(rim[0], rim[1], rim[2], rim[3]) };
        root.Add<SceneLight>(light => light.Settings = settings);
    }

    /// <summary>An amount of light for a colour as the screen shows it.</summary>
    private static Vector3 Light(JsonElement about, string name)
    {
        var color = Color.Hex(GltfFile.Text(about, name));
        return new Vector3(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));
    }

    private static Vector3 Vector(JsonElement at, string name) =>
        GltfFile.Numbers(at, name) is { Length: 3 } n ? new Vector3(n[0], n[1], n[2]) : Vector3.Zero;
}
