using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws a frame: each active camera in order of depth, and the interface that stands before it.</summary>
internal static class SceneDrawing
{
    private static readonly List<Camera> Cameras = [];
    private static readonly List<Renderer> Renderers = [];
    private static readonly List<DrawItem> Items = [];
    private static readonly Vector4[] Planes = new Vector4[6];

    public static Camera? MainCamera
    {
        get
        {
            Camera? first = null;
            foreach (var camera in Cameras)
            {
                if (camera.Object.Tag == Camera.MainTag) return camera;
                if (camera.Target is null) first ??= camera;
            }
            return first;
        }
    }

    public static void Add(Camera camera) => Cameras.Add(camera);

    public static void Remove(Camera camera) => Cameras.Remove(camera);

    public static void Add(Renderer renderer) => Renderers.Add(renderer);

    public static void Remove(Renderer renderer) => Renderers.Remove(renderer);

    public static void Reset()
    {
        Cameras.Clear();
        Renderers.Clear();
        SceneLight.Reset();
        VirtualCamera.Active.Clear();
    }

    public static void DrawFrame()
    {
        SortCameras();
        if (!IsWindowCovered()) BeginWholeWindow(ClearMode.Color);
        for (var i = 0; i < Cameras.Count; i++) Guard.Call(Cameras[i], static c => Draw(c));
        BeginWholeWindow(ClearMode.Nothing);
        Guard.Call(0, static _ => InterfaceDrawing.DrawOverlay());
        foreach (var renderer in Renderers)
            if (renderer is { DrawsItself: true, IsOverlay: true }) renderer.DrawFor(InterfaceSpace.View, Vector3.UnitX, Vector3.UnitY);
    }

    /// <summary>Whether the first camera of the window wipes all of it anyway.</summary>
    private static bool IsWindowCovered()
    {
        var size = Host.Platform.ScreenSize;
        foreach (var camera in Cameras)
            if (camera.Target is null) return camera.Clear == ClearMode.Color && camera.PixelArea == new PixelRect(0, 0, (int)size.X, (int)size.Y);
        return false;
    }

    private static void BeginWholeWindow(ClearMode clear)
    {
        var size = Host.Platform.ScreenSize;
        Host.Platform.Graphics.BeginPass(new DrawPass(
            null, new PixelRect(0, 0, (int)size.X, (int)size.Y), clear, Camera.Paper, Matrix4x4.Identity, default, LightSettings.Soft));
    }

    /// <summary>Cameras seldom change their order, so one pass nearly always does.</summary>
    private static void SortCameras()
    {
        for (var i = 1; i < Cameras.Count; i++)
            for (var k = i; k > 0 && Cameras[k - 1].Depth > Cameras[k].Depth; k--)
                (Cameras[k - 1], Cameras[k]) = (Cameras[k], Cameras[k - 1]);
    }

    public static void Draw(Camera camera)
    {
        var device = Host.Platform.Graphics;
        var view = camera.View * camera.Projection;
        TellRenderers(camera, view);
        Collect(camera, view);
        var pass = new DrawPass(camera.Target, camera.PixelArea, camera.Clear, camera.Background, view, camera.Transform.Position, SceneLight.Current,
            camera.OwnView?.GetDeterminant() < 0);
        var (size, flatView) = (camera.TargetSize, view * camera.ToWholeTarget);
        var isFinished = CameraFinish.IsNeeded(camera);
        if (isFinished)
        {
            pass = CameraFinish.Begin(pass);
            (size, flatView) = (pass.Target!.Size, view);
        }
        device.BeginPass(pass);
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(Items))
        {
            var renderer = item.Renderer;
            if (item.Material is null) renderer.DrawFor(flatView, camera.Transform.Right, camera.Transform.Up);
            else device.DrawMesh(renderer.MeshToDraw!.Handle, item.Part, item.Material, renderer.Transform.World, renderer.Pose);
        }
        Items.Clear();
        InterfaceDrawing.Draw(camera, flatView, size, pass.Viewport);
        if (isFinished) CameraFinish.End(camera, pass);
    }

    private static void TellRenderers(Camera camera, in Matrix4x4 view)
    {
        for (var i = 0; i < Renderers.Count; i++)
        {
            var renderer = Renderers[i];
            if (!renderer.HasBeforeDraw || (camera.Layers & 1 << renderer.Object.Layer) == 0 || renderer.MeshToDraw is null) continue;
            var (center, radius) = renderer.Extent;
            Frustum.Read(view, Planes);
            if (Frustum.Sees(Planes, center, radius)) Guard.Call((renderer, camera), static c => c.renderer.TellBeforeDraw(c.camera));
        }
    }

    private static void Collect(Camera camera, in Matrix4x4 view)
    {
        Frustum.Read(view, Planes);
        Items.Clear();
        var eye = camera.Transform.Position;
        var forward = -camera.Transform.Forward;
        foreach (var renderer in Renderers)
        {
            if ((camera.Layers & 1 << renderer.Object.Layer) == 0 || renderer.IsOverlay) continue;
            var mesh = renderer.MeshToDraw;
            if (mesh is null && !renderer.DrawsItself) continue;
            var (center, radius) = renderer.Extent;
            if (!Frustum.Sees(Planes, center, radius)) continue;
            var distance = Vector3.Dot(center - eye, forward);
            if (mesh is null)
            {
                Items.Add(new DrawItem(renderer, default, null, distance, Items.Count));
                continue;
            }
            var materials = renderer.SharedMaterials;
            for (var i = 0; i < mesh.Parts.Length; i++)
            {
                if (i < materials.Length && materials[i] is { } material) Items.Add(new DrawItem(renderer, mesh.Parts[i], material, distance, Items.Count));
                if (renderer.ExtraMaterial is { } extra) Items.Add(new DrawItem(renderer, mesh.Parts[i], extra, distance, Items.Count));
            }
        }
        CollectionsMarshal.AsSpan(Items).Sort(DrawItem.Order);
    }
}
