using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>
/// A flat mirror, or still water: just before a camera draws this object, a second camera draws what it reflects. The picture goes to
/// every material here that has a "reflectionTexture", such as those of the shader "Mirror".
/// </summary>
public sealed class Mirror : Component
{
    public const string ReflectionTexture = "reflectionTexture";

    /// <summary>Never reflected: water, and mirrors that others would see.</summary>
    private const int WaterLayer = 4;

    private static bool s_InsideRendering;

    private readonly Dictionary<Camera, Camera> m_ReflectionCameras = [];
    private Texture? m_ReflectionTexture;
    private Renderer? m_MirrorRenderer;
    private bool m_IsRenderPaused, m_IsRenderResuming;

    /// <summary>In pixels, along each side.</summary>
    [Setting] public int m_TextureSize { get; set; } = 256;

    /// <summary>How far before the mirror reflected things end, so that nothing behind it shows at its edge.</summary>
    [Setting] public float m_ClipPlaneOffset { get; set; } = 0.07f;

    /// <summary>It mirrors along its up direction; otherwise it always faces the viewer.</summary>
    [Setting] public bool m_IsFlatMirror { get; set; } = true;

    /// <summary>One bit for each object layer.</summary>
    [Setting] public int m_ReflectLayers { get; set; } = ~0;

    public Renderer? MirrorRenderer => m_MirrorRenderer ??= Get<Renderer>();

    public bool CanRendered =>
        !m_IsRenderPaused && !m_IsRenderResuming && IsActiveAndEnabled && MirrorRenderer is { Enabled: true, SharedMaterial: not null };

    public override void OnActivated()
    {
        if (MirrorRenderer is { } renderer) renderer.BeforeDraw += OnBeforeCameraRender;
    }

    public override void OnDeactivated()
    {
        // Nobody tells a hidden mirror that the game goes on, and the routine that waits then ends here.
        (m_IsRenderPaused, m_IsRenderResuming) = (false, false);
        if (MirrorRenderer is { } renderer) renderer.BeforeDraw -= OnBeforeCameraRender;
        m_ReflectionTexture?.Release();
        m_ReflectionTexture = null;
        foreach (var reflection in m_ReflectionCameras.Values) SceneObject.DestroyNow(reflection.Object);
        m_ReflectionCameras.Clear();
    }

    /// <summary>After a pause the window needs some frames to be itself again.</summary>
    public override void OnAppPause(bool paused)
    {
        if (m_IsRenderPaused == paused) return;
        (m_IsRenderPaused, m_IsRenderResuming) = (paused, !paused);
        if (!paused && Object.ActiveInHierarchy) StartRoutine(DelayForResume());
        else m_IsRenderResuming = false;
    }

    private IEnumerator DelayForResume()
    {
        for (var i = 0; i < 3; i++) yield return EndOfFrame.Wait;
        m_IsRenderResuming = false;
    }

    private void OnBeforeCameraRender(Camera camera)
    {
        // A reflection shows other mirrors as they were, or two of them would never end.
        if (s_InsideRendering || !CanRendered || !ShouldCameraMirrored(camera)) return;
        s_InsideRendering = true;
        try
        {
            DrawReflection(camera, CreateMirrorObjects(camera));
        }
        finally
        {
            s_InsideRendering = false;
        }
        foreach (var material in MirrorRenderer!.SharedMaterials)
            if (material is not null && material.Has(ReflectionTexture)) material.SetTexture(ReflectionTexture, m_ReflectionTexture);
    }

    private static bool ShouldCameraMirrored(Camera camera) => Alive(camera);

    private void DrawReflection(Camera camera, Camera reflection)
    {
        var (place, eye) = (Transform.Position, camera.Transform.Position);
        var normal = m_IsFlatMirror ? Transform.Up : Vector3.Normalize(place - eye);
        UpdateCameraModes(camera, reflection);
        var mirrored = CalculateReflectionMatrix(new Plane(normal, -Vector3.Dot(normal, place) - m_ClipPlaneOffset));
        var view = mirrored * camera.View;
        reflection.OwnView = view;
        reflection.OwnProjection = CalculateObliqueMatrix(camera.Projection, CameraSpacePlane(view, place, normal, 1));
        reflection.Layers = m_ReflectLayers & ~(1 << WaterLayer);
        reflection.Target = m_ReflectionTexture;
        reflection.Transform.Position = Vector3.Transform(eye, mirrored);
        reflection.Transform.Euler = camera.Transform.Euler with { X = 0 };
        reflection.Render();
        reflection.Transform.Position = eye;
    }

    /// <summary>A camera that is drawn only by this mirror, one for each that looks into it.</summary>
    private Camera CreateMirrorObjects(Camera camera)
    {
        if (m_ReflectionTexture?.Width != m_TextureSize)
        {
            m_ReflectionTexture?.Release();
            m_ReflectionTexture = new Texture(m_TextureSize, m_TextureSize) { IsTarget = true, Name = $"__MirrorReflection{Name}" };
        }
        if (m_ReflectionCameras.TryGetValue(camera, out var reflection) && Alive(reflection)) return reflection;
        var o = new SceneObject($"Mirror Refl Camera id{Name} for {camera.Name}");
        (o.Transform.Position, o.Transform.Rotation) = (Transform.Position, Transform.Rotation);
        return m_ReflectionCameras[camera] = o.Add<Camera>(static c => c.Enabled = false);
    }

    /// <summary>The rest follows from the first camera's view and projection.</summary>
    private static void UpdateCameraModes(Camera source, Camera destination)
    {
        (destination.Clear, destination.Background) = (source.Clear, source.Background);
        (destination.NearPlane, destination.FarPlane) = (source.NearPlane, source.FarPlane);
        (destination.IsOrthographic, destination.OrthographicSize, destination.FieldOfView) = (source.IsOrthographic, source.OrthographicSize, source.FieldOfView);
    }

    private static Matrix4x4 CalculateReflectionMatrix(Plane plane) => Matrix4x4.CreateReflection(plane);

    /// <summary>The mirror's plane as a camera sees it.</summary>
    private Vector4 CameraSpacePlane(in Matrix4x4 view, Vector3 place, Vector3 normal, float side)
    {
        var point = Vector3.Transform(place + normal * m_ClipPlaneOffset, view);
        var direction = Vector3.Normalize(Vector3.TransformNormal(normal, view)) * side;
        return new Vector4(direction, -Vector3.Dot(point, direction));
    }

    /// <summary>Turns the near plane into another one, so that nothing behind the mirror is drawn.</summary>
    /// <param name="projection">Of the camera.</param>
    /// <param name="plane">In the camera's space, turned to what is drawn.</param>
    public static Matrix4x4 CalculateObliqueMatrix(Matrix4x4 projection, Vector4 plane)
    {
        if (!Matrix4x4.Invert(projection, out var inverse)) return projection;
        var corner = Vector4.Transform(new Vector4(sgn(plane.X), sgn(plane.Y), 1, 1), inverse);
        var depth = plane * (2 / Vector4.Dot(plane, corner));
        (projection.M13, projection.M23, projection.M33, projection.M43) =
            (depth.X - projection.M14, depth.Y - projection.M24, depth.Z - projection.M34, depth.W - projection.M44);
        return projection;
    }

    private static float sgn(float number) => MathF.Sign(number);
}
