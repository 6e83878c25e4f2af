using System.Numerics;

namespace Engine;

/// <summary>
/// Draws what stands before it (it looks along its -Z) into the window or a texture. Lower <see cref="Depth"/> first. A camera that
/// is switched off draws only when <see cref="Render"/> is called. Screen points are pixels with the origin at the bottom left.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>What shows where nothing is drawn, also beside the game in a very wide window.</summary>
    internal static readonly Color Paper = new(1, 0.965f, 0.925f);

    [Setting] public int Depth { get; set; }

    [Setting] public ClearMode Clear { get; set; }

    [Setting] public Color Background { get; set; } = Paper;

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    [Setting] public float FieldOfView { get; set; } = 40;

    /// <summary>Shows a little more above and below in a narrow window, so that less is lost at the sides. For cameras of whole rooms.</summary>
    [Setting] public bool WidensWhenNarrow { get; set; }

    /// <summary>For few people who kneel: their lighter forms, through whose bent knees skin comes, begin further away.</summary>
    [Setting] public bool ShowsFewPeople { get; set; }

    [Setting] public bool IsOrthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera shows.</summary>
    [Setting] public float OrthographicSize { get; set; } = 5;

    [Setting] public float NearPlane { get; set; } = 0.1f;

    [Setting] public float FarPlane { get; set; } = 100;

    /// <summary>Lower left corner and size as shares of the target.</summary>
    [Setting] public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Draws into this texture instead of the window.</summary>
    [Setting] public Texture? Target { get; set; }

    /// <summary>One bit for each object layer that it sees.</summary>
    [Setting] public int Layers { get; set; } = ~0;

    /// <summary>Draws the finished picture, given as "mainTexture", through this material.</summary>
    [Setting] public Material? Finish { get; set; }

    /// <summary>Takes the place of the view that follows from the object's pose, as for mirrors.</summary>
    public Matrix4x4? OwnView { get; set; }

    /// <summary>Takes the place of the projection that follows from the lens.</summary>
    public Matrix4x4? OwnProjection { get; set; }

    /// <summary>The first active camera with the main tag, or else the first active one that draws into the window.</summary>
    public static Camera? Main => SceneDrawing.MainCamera;

    /// <summary>Something hides the whole window, such as a closed curtain: cameras that draw into it rest.</summary>
    public static bool WindowIsHidden { get; set; }

    public override void OnActivated() => SceneDrawing.Add(this);

    public override void OnDeactivated() => SceneDrawing.Remove(this);

    /// <summary>Draws once, now.</summary>
    public void Render() => SceneDrawing.Draw(this);

    /// <summary>The part of the target that it fills, in pixels.</summary>
    public PixelRect PixelArea
    {
        get
        {
            var whole = WholeArea;
            var (left, bottom) = (whole.X + (int)MathF.Round(Viewport.X * whole.Width), whole.Y + (int)MathF.Round(Viewport.Y * whole.Height));
            return new PixelRect(left, bottom, Math.Max(1, (int)MathF.Round(Viewport.Z * whole.Width)), Math.Max(1, (int)MathF.Round(Viewport.W * whole.Height)));
        }
    }

    public Vector2 TargetSize => Target?.Size ?? Host.Platform.ScreenSize;

    /// <summary>The window's bars belong to nobody.</summary>
    private PixelRect WholeArea => Target is null ? InterfaceSpace.Viewport : new PixelRect(0, 0, Target.Width, Target.Height);

    /// <summary>From the clip space of its own area to that of the whole target.</summary>
    internal Matrix4x4 ToWholeTarget
    {
        get
        {
            var (area, size) = (PixelArea, TargetSize);
            var matrix = Matrix4x4.CreateScale(area.Width / size.X, area.Height / size.Y, 1);
            matrix.M41 = (2 * area.X + area.Width) / size.X - 1;
            matrix.M42 = (2 * area.Y + area.Height) / size.Y - 1;
            return matrix;
        }
    }

    public float Aspect => (float)PixelArea.Width / PixelArea.Height;

    /// <summary>From the world to this camera's space, for row vectors.</summary>
    public Matrix4x4 View
    {
        get
        {
            if (OwnView is { } own) return own;
            var turned = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
            return Matrix4x4.CreateTranslation(-Transform.Position) * turned;
        }
    }

    /// <summary>From this camera's space to the clip space.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            if (OwnProjection is { } own) return own;
            var (near, far, aspect) = (NearPlane, FarPlane, Aspect);
            if (IsOrthographic)
                return new Matrix4x4(
                    1 / (OrthographicSize * aspect), 0, 0, 0,
                    0, 1 / OrthographicSize, 0, 0,
                    0, 0, -2 / (far - near), 0,
                    0, 0, -(far + near) / (far - near), 1);
            var f = 1 / HalfHeightThrough(FieldOfView);
            return new Matrix4x4(
                f / aspect, 0, 0, 0,
                0, f, 0, 0,
                0, 0, -(far + near) / (far - near), -1,
                0, 0, -2 * far * near / (far - near), 0);
        }
    }

    /// <summary>Half the height of what it shows one metre away, through this lens or another one.</summary>
    /// <param name="fieldOfView">See <see cref="FieldOfView"/>.</param>
    public float HalfHeightThrough(float fieldOfView) =>
        MathF.Tan(fieldOfView * Angles.ToRadians / 2) * (WidensWhenNarrow ? MathF.Pow(MathF.Max(1, 16f / 9 / Aspect), 0.6f) : 1);

    /// <summary>Shares of the viewport, and the distance before the camera as Z.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(seen, Projection);
        var w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3(clip.X / w / 2 + 0.5f, clip.Y / w / 2 + 0.5f, -seen.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    public Vector3 ViewportToScreen(Vector3 point)
    {
        var area = PixelArea;
        return new Vector3(area.X + point.X * area.Width, area.Y + point.Y * area.Height, point.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        var area = PixelArea;
        return new Vector3((point.X - area.X) / area.Width, (point.Y - area.Y) / area.Height, point.Z);
    }

    /// <param name="point">A pixel, and how far before the camera as Z.</param>
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var halfHeight = IsOrthographic ? OrthographicSize : HalfHeightThrough(FieldOfView) * point.Z;
        var seen = new Vector3((point.X * 2 - 1) * halfHeight * Aspect, (point.Y * 2 - 1) * halfHeight, -point.Z);
        return Transform.Position + Vector3.Transform(seen, Transform.Rotation);
    }

    public Ray ScreenToRay(Vector2 point)
    {
        var near = ScreenToWorld(new Vector3(point, NearPlane));
        var far = ScreenToWorld(new Vector3(point, FarPlane));
        return new Ray(near, Vector3.Normalize(far - near));
    }
}
