using System.Numerics;
using Engine;
using Engine.Desktop;
using Lumora.App;

namespace Viewer;

/// <summary>Puts what is to be looked at on the screen: a scene as it is, a template before a plain camera.</summary>
internal static class Stage
{
    public static bool Show(ViewerOptions options, DesktopPlatform platform)
    {
        var name = options.Name;
        if (Enum.TryParse<LumoSceneID>(name, out var id) && SceneHost.Exists(name)) return Enter(id, options, platform);
        if (SceneHost.Exists(name)) return SceneHost.Load(name) is not null;
        if (Resources.TryLoad<SceneObject>(name) is not { } template) return false;
        var shown = SceneObject.Instantiate(template, template.Rect is not null && template.Get<Canvas>() is null ? AddCanvas() : null);
        if (Camera.Main is null && shown.GetInChildren<Renderer>() is not null) AddCamera(shown);
        return true;
    }

    /// <summary>The scenes of the game live only while it runs: starts it unseen, and goes there.</summary>
    private static bool Enter(LumoSceneID id, ViewerOptions options, DesktopPlatform platform)
    {
        Host.DrawsFrames = false;
        SceneHost.Load(0);
        var arrived = RunUntil(platform, static () => Alive(LumoMainController.Instance) && SceneHost.Active?.Name == nameof(LumoSceneID.CoverPage));
        if (arrived)
        {
            Bookings.Open(id, options);
            if (id != LumoSceneID.CoverPage) LumoMainController.EnterScene(id);
            arrived = RunUntil(platform, () => SceneHost.Active?.Name == id.ToString() && SceneObject.FindFirst<LumoSceneSwitchControl>() is null);
        }
        Host.DrawsFrames = true;
        return arrived;
    }

    private static bool RunUntil(DesktopPlatform platform, Func<bool> test)
    {
        for (var left = 3000; left > 0 && !test(); left--) platform.Frame(1 / 60d);
        return test();
    }

    private static SceneObject AddCanvas()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var page = new SceneObject("Page", canvas);
        InterfaceRect.For(page).Fill();
        page.Add<Image>(image => image.Color = Color.Hex("#FFF6EC"));
        return canvas;
    }

    /// <summary>As the room's own camera sees it, or else from a little above the front.</summary>
    private static void AddCamera(SceneObject shown)
    {
        var camera = new SceneObject("Camera");
        if (shown.GetInChildren<VirtualCamera>(includeInactive: true) is { } view)
        {
            (camera.Transform.Position, camera.Transform.Rotation) = (view.Transform.Position, view.Transform.Rotation);
            camera.Add<Camera>(c => (c.FieldOfView, c.NearPlane, c.WidensWhenNarrow) = (view.FieldOfView, view.NearPlane, true));
            return;
        }
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var renderer in shown.GetAllInChildren<Renderer>())
        {
            var box = renderer.WorldBounds;
            (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
        }
        var (middle, size) = ((min + max) / 2, (max - min).Length());
        camera.Transform.LookFrom(middle + new Vector3(0.25f, 0.2f, 1) * size * 1.5f, middle);
        camera.Add<Camera>(c => (c.FieldOfView, c.NearPlane, c.FarPlane) = (34, size / 50, size * 10));
    }
}
