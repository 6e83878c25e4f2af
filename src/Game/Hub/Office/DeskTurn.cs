using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>
/// The camera's way round the desk, for <see cref="GameCameraAniControl"/>: from the list of jobs to the couple, and back. That one moves the
/// camera; this gives it the lens for the way.
/// </summary>
public sealed class DeskTurn : Component
{
    /// <summary>To the couple, and back to the list.</summary>
    public const string ToCouple = "camera_01", ToList = "camera_02";

    private const float Seconds = 1.5f;

    /// <summary>Walls between eye and desk are cut away: so far before the middle, and from the eye, the picture begins, in metres.</summary>
    private const float Seen = 1.9f, Nearest = 2.9f;

    /// <summary>Nearer to the middle, the eye would look through the designer.</summary>
    private const float DesignerStays = 4.15f;

    /// <summary>From here on the eye is behind the room's back wall.</summary>
    private const float WallStays = 4.79f;

    /// <summary>
    /// There the picture begins at a plane along the desk, so that things vanish whole instead of being sliced by the turning lens: before
    /// the curtains, and with the designer also before her chair.
    /// </summary>
    private const float BeforeCurtains = -1.46f, BeforeChair = -0.54f;

    [Setting] public DeskView from = null!;
    [Setting] public DeskView to = null!;

    private bool? _isBehindDesk;

    /// <summary>The eye has come to the designer's place, or left it.</summary>
    public event Action<bool>? OnSideChanged;

    public static void Register()
    {
        Recipes.Register(ToCouple, static () => Make("jobs", "meeting"));
        Recipes.Register(ToList, static () => Make("meeting", "jobs"));
    }

    private static SceneObject Make(string from, string to)
    {
        var room = Resources.Load<SceneObject>("rooms/office")!;
        var (start, end) = (DeskView.Of(room.FindBelow($"camera {from}")!), DeskView.Of(room.FindBelow($"camera {to}")!));
        var way = new SceneObject("Turn");
        var (eye, target) = (new SceneObject("Eye", way), new SceneObject("Target", way));
        way.Add<AnimationPlayer>(p => (p.PlaysAutomatically, p.Clip) = (false, new AnimationClip
        {
            Name = "turn", Length = Seconds,
            Pose = (o, time) =>
            {
                var view = At(start, end, time);
                (o.Child(0).Transform.Position, o.Child(1).Transform.Position) = (view.Eye, view.Target);
            },
        }));
        way.Add<GameCameraAniControl>();
        return way.Add<DeskTurn>(t => (t.from, t.to) = (start, end)).Object;
    }

    private static DeskView At(DeskView start, DeskView end, float time) => DeskView.Between(start, end, Easing.Of(Ease.InOutSine, time / Seconds));

    /// <summary>After the camera was placed.</summary>
    public override void OnAfterFrame()
    {
        if (GameCameraAniControl.mainCamera is not { } camera) return;
        camera.OwnProjection = null;
        if (Get<AnimationPlayer>() is not { IsPlaying: true } player) return;
        var view = At(from, to, (float)player[null]!.Time);
        (camera.FieldOfView, camera.NearPlane) = (view.Lens, Math.Max(Nearest, view.Distance - Seen));
        var isBehindDesk = view.Distance < DesignerStays;
        if (view.Distance < WallStays) camera.OwnProjection = BeginAt(isBehindDesk ? BeforeChair : BeforeCurtains, camera);
        if (isBehindDesk == _isBehindDesk) return;
        _isBehindDesk = isBehindDesk;
        OnSideChanged?.Invoke(isBehindDesk);
    }

    private static Matrix4x4 BeginAt(float z, Camera camera)
    {
        var plane = Plane.Transform(new Plane(Vector3.UnitZ, -z), camera.View);
        return Mirror.CalculateObliqueMatrix(camera.Projection, new Vector4(plane.Normal, plane.D));
    }

    public override void OnDestroyed()
    {
        if (GameCameraAniControl.mainCamera is { } camera) camera.OwnProjection = null;
    }
}
