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

    private static void AddLight(SceneObject root, JsonElement about)
    {
        if (!about.TryGetProperty("sun_from", out _)) return;
        root.Add<SceneLight>(light => light.Settings = LightSettings.Soft with { Direction = Vector3.Normalize(Vector(about, "sun_from")) });
    }

    private static Vector3 Vector(JsonElement at, string name) =>
        GltfFile.Numbers(at, name) is { Length: 3 } n ? new Vector3(n[0], n[1], n[2]) : Vector3.Zero;
}
