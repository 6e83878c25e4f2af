using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Desktop;
using Game.Jobs;
using Lumora.App;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>Puts what is to be looked at on the screen: a scene as it is, a template before a plain camera.</summary>
internal static class Stage
{
    private const double PatienceSeconds = 120;

    public static bool Show(ViewerOptions options, DesktopPlatform platform)
    {
        var name = options.Name;
        if (name == ViewerOptions.Child) return Enter(LumoSceneID.CoverPage, options, platform);
        if (name == AfterDance.Card) return Enter(LumoSceneID.Vowstep, options, platform, static job => AfterDance.Prepare(job, LumoSceneID.None));
        if (Enum.TryParse<LumoSceneID>(name, out var id) && SceneHost.Exists(name))
        {
            if (!AfterDance.Has(id)) return Enter(id, options, platform);
            return Enter(LumoSceneID.Vowstep, options, platform, job => AfterDance.Prepare(job, id)) && AfterDance.WaitForGame(f => RunUntil(platform, f));
        }
        if (SceneHost.Exists(name)) return Load(name, platform);
        if (Resources.TryLoad<SceneObject>(name) is not { } template) return false;
        if (template.GetInChildren<LumoGenericPopupBase>(includeInactive: true) is not null)
            return Enter(LumoSceneID.Map, options, platform) && LumoMainController.ShowPopup(name).AppModalView is not null;
        var shown = SceneObject.Instantiate(template, template.Rect is not null && template.Get<Canvas>() is null ? AddCanvas() : null);
        if (Camera.Main is null && shown.GetInChildren<Renderer>() is not null) AddCamera(shown);
        return true;
    }

    /// <summary>One that opens another stands for it.</summary>
    private static bool Load(string name, DesktopPlatform platform)
    {
        SceneHost.Load(name);
        platform.Skip(SimulatedPlayer.FrameTime);
        if (SceneObject.FindFirst<GameInitializer>() is null) return true;
        return RunUntil(platform, static () => Alive(LumoMainController.Instance) && SceneObject.FindFirst<GameInitializer>() is null);
    }

    /// <summary>The scenes of the game live only while it runs: starts it unseen, and goes there.</summary>
    /// <param name="prepare">What the job needs before its scene opens.</param>
    private static bool Enter(LumoSceneID id, ViewerOptions options, DesktopPlatform platform, Action<TaskSystem>? prepare = null)
    {
        SceneHost.Load(0);
        var arrived = RunUntil(platform, static () => Alive(LumoMainController.Instance) && SceneHost.Active?.Name == nameof(LumoSceneID.CoverPage));
        if (arrived)
        {
            Bookings.Open(id, options);
            prepare?.Invoke(LumoRoot.GetInstance<TaskRecordModel>().CurSelectTask!);
            if (id != LumoSceneID.CoverPage) LumoMainController.EnterScene(id);
            arrived = RunUntil(platform, () => SceneHost.Active?.Name == id.ToString() && SceneObject.FindFirst<LumoSceneSwitchControl>() is null);
        }
        return arrived;
    }

    /// <summary>Frames fly by, but files are read in real time.</summary>
    private static bool RunUntil(DesktopPlatform platform, Func<bool> test)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < PatienceSeconds && !test(); FileWork.WaitForAll()) platform.Skip(SimulatedPlayer.FrameTime);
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
